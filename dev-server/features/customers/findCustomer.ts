import type { Company } from '../../company/company';
import { type Customer, refOf } from '../../company/customers/customers';
import { Refusal } from '../../ground/calls';

/** `ref` is written "doctor:17". */
export function findCustomer(company: Company, ref: string): Customer {
  const customer = company.customers.find((one) => refOf(one) === ref);
  if (!customer) throw new Refusal(404, 'این مشتری پیدا نشد.');
  return customer;
}
