import type { CustomerHead } from '@/services/customers';
import type { Company } from '../../company/company';
import { type Customer, specialties } from '../../company/customers';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/** Doctors, pharmacies and centres. */
export const customers: Feature = ({ call, company }) => {
  call('GET /customers/:ctype/:cid', {}, ({ params }): CustomerHead => {
    const customer = findCustomer(company, `${params.ctype}:${params.cid}`);
    return {
      c: {
        ctype: customer.type,
        title: titleOf(customer),
        specialty_fa: customer.specialty && (specialties[customer.specialty] ?? null),
      },
    };
  });
};

/** `ref` is written "doctor:17". */
export function findCustomer(company: Company, ref: string): Customer {
  const customer = company.customers.find(({ type, id }) => `${type}:${id}` === ref);
  if (!customer) throw new Refusal(404, 'این مشتری پیدا نشد.');
  return customer;
}

export const titleOf = ({ type, name }: Customer) => (type === 'doctor' ? `دکتر ${name}` : name);
