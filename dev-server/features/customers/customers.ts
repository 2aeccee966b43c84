import type { Customer as CustomerAnswer } from '@/customers/Customer';
import type { Feature } from '../../ground/feature';
import { findCustomer } from './findCustomer';
import { customerRecord } from './record';

/** Doctors, pharmacies and centres. */
export const customers: Feature = ({ call, company }) => {
  call(
    'GET /customers/:ctype/:cid',
    {},
    ({ params, ...viewer }): CustomerAnswer =>
      customerRecord(company, findCustomer(company, `${params.ctype}:${params.cid}`), viewer),
  );
};
