import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';

export type CustomerName = { id: number; fullname?: string | null };

const PATH = 'customers?deleted_at:isNull=true&limit=0&orderBy=fullname&$select=customers.id, customers.fullname';

/** Returns all customers, sorted by name. */
export const fetchCustomerNames = async () => listOf<CustomerName>(await apiRequest(PATH), 'Unable to load customers');

/** The label contains the id, because two customers may have the same name. */
export const customerOption = ({ id, fullname }: CustomerName) => ({ value: id, label: `${fullname || '-'} (#${id})` });
