/*
 * Converts a supplier record to form values, turns those values back into the body to save, and
 * checks them. The form holds text, while the saved body uses null for an empty optional field.
 * Validation runs on the converted body, so it judges the trimmed texts that would be saved.
 */
import { isMailAddress } from '@/lib/links/mailLink';
import type { SupplierRecord } from '../records';

/** The text that means "no description", because the field must not be empty. */
export const NO_DESCRIPTION = '-';
export const USUAL_TERMS = ['0', '7', '14', '30'];

export function supplierValues(supplier?: SupplierRecord) {
  // A missing term becomes an empty text, but 0 days becomes "0", which is truthy and a usual
  // term. So null selects the chip "none", 0 selects "0" and 45 selects "custom".
  const days = String(supplier?.payment_terms_days ?? '');
  return {
    id: supplier?.id,
    name: supplier?.supplier_name ?? '',
    description: supplier?.description || NO_DESCRIPTION,
    contact: supplier?.contact_person ?? '',
    phone: supplier?.phone ?? '',
    email: supplier?.email ?? '',
    address: supplier?.address ?? '',
    termsChip: USUAL_TERMS.includes(days) ? days : days ? 'custom' : 'none',
    days,
    notes: supplier?.notes ?? '',
  };
}
export type SupplierValues = ReturnType<typeof supplierValues>;

export const supplierPayload = (values: SupplierValues): Omit<SupplierRecord, 'id'> => ({
  supplier_name: values.name.trim(),
  description: values.description.trim(),
  notes: values.notes.trim() || null,
  contact_person: values.contact.trim() || null,
  phone: values.phone.trim() || null,
  email: values.email.trim() || null,
  address: values.address.trim() || null,
  payment_terms_days: values.days === '' ? null : Number(values.days),
});

export function validateSupplier(values: SupplierValues): Record<string, string> {
  const { supplier_name, description, phone, email, payment_terms_days: days, notes } = supplierPayload(values);
  const errors: Record<string, string> = {};
  if (!supplier_name) errors.name = 'suppliers.validation.name';
  if (supplier_name.length > 50) errors.name = 'suppliers.validation.nameLength';
  if (!description) errors.description = 'suppliers.validation.description';
  if (phone && !/^[\d +()-]+$/.test(phone)) errors.phone = 'suppliers.validation.phone';
  if (email && !isMailAddress(email)) errors.email = 'suppliers.validation.email';
  // Text that is not a number arrives here as NaN, which `Number.isInteger` rejects. Null means
  // that no term is set and passes.
  if (days !== null && !(Number.isInteger(days) && days >= 0 && days <= 365)) errors.days = 'suppliers.validation.terms';
  if (notes && notes.length > 50) errors.notes = 'suppliers.validation.notesLength';
  return errors;
}
