import type { JsonRecord } from '../net/http';

export type TaxBreakdown = {
  tax_amount: number;
  service_charge_amount: number;
  tax_rate: number;
  service_charge_rate: number;
  /** Whether the prices already include tax and service charge. */
  tax_inclusive: boolean;
  tax_label: string;
  taxable_base: number;
};

/** Returns a rate between 0 and 100 percent. Returns 0 if the value is not a number. */
export function normalizeRate(value: unknown): number {
  const rate = Number(value);
  return Number.isFinite(rate) && rate > 0 ? Math.min(rate, 100) : 0;
}

const readFlag = (value: unknown, fallback: boolean): boolean =>
  value == null || value === '' ? fallback : Boolean(Number(value));

export const getConfig = (shop: JsonRecord | null | undefined) => ({
  taxRate: normalizeRate(shop?.tax_rate),
  serviceChargeRate: normalizeRate(shop?.service_charge_rate),
  taxInclusive: readFlag(shop?.tax_inclusive, false),
  serviceChargeTaxable: readFlag(shop?.service_charge_taxable, true),
  taxLabel: String(shop?.tax_label || 'PPN'),
});

export function calculateTax(subtotal: number, discount: number, shop: JsonRecord | null | undefined): TaxBreakdown {
  const config = getConfig(shop);
  const { taxRate: tax_rate, serviceChargeRate: service_charge_rate, taxInclusive: tax_inclusive } = config;
  const serviceIsTaxed = config.serviceChargeTaxable;
  const settings = { tax_rate, service_charge_rate, tax_inclusive, tax_label: config.taxLabel };

  const base = Math.max(0, Math.round(subtotal - discount));
  const [tax, service] = [tax_rate / 100, service_charge_rate / 100];
  if (base === 0 || tax + service === 0) return { tax_amount: 0, service_charge_amount: 0, ...settings, taxable_base: base };

  const grossFactor = serviceIsTaxed ? (1 + service) * (1 + tax) : 1 + service + tax;
  const net = tax_inclusive ? base / grossFactor : base;
  // Multiply before dividing, so that a half stays exact: 17.5% of 180 is 31.5, but 180 * 0.175 is a little less.
  const service_charge_amount = Math.round((net * service_charge_rate) / 100);
  const taxedAmount = serviceIsTaxed ? net + service_charge_amount : net;
  const tax_amount = Math.round((taxedAmount * tax_rate) / 100);
  return { tax_amount, service_charge_amount, ...settings, taxable_base: Math.round(taxedAmount) };
}

/** Returns what tax and service charge add to the prices. Returns 0 if the prices already include them. */
export const taxAddedTotal = (tax: TaxBreakdown | null | undefined): number =>
  tax && !tax.tax_inclusive ? tax.tax_amount + tax.service_charge_amount : 0;
