/*
 * Defines the shape of a customer report and the codes for its status, category and target.
 * `ReportStatus` is derived from the list of statuses, so a status added there also widens the
 * type. The report itself types these codes as plain strings, so code that reads them must cope
 * with a value that is not in the lists.
 */
import type { PolicyEntry, ProviderResult } from '@/features/bookings/records/bookingRecord';

export const REPORT_STATUSES = ['OPEN', 'REVIEWING', 'RESOLVED', 'DISMISSED'] as const;
export const REPORT_CATEGORIES = ['SAFETY', 'CONDUCT', 'NO_SHOW', 'FRAUD', 'OTHER'] as const;
export const REPORT_TARGETS = ['SELLER', 'BOOKING'] as const;
export type ReportStatus = (typeof REPORT_STATUSES)[number];

/**
 * The moves out of each status. A closed report can only return to `REVIEWING`, so getting from
 * `RESOLVED` to `DISMISSED` takes two moves. An unknown status gives undefined, which callers must
 * handle.
 */
export const NEXT_STATUSES: Record<string, ReportStatus[] | undefined> = {
  OPEN: ['REVIEWING', 'RESOLVED', 'DISMISSED'],
  REVIEWING: ['OPEN', 'RESOLVED', 'DISMISSED'],
  RESOLVED: ['REVIEWING'],
  DISMISSED: ['REVIEWING'],
};

type Text = string | null;

export type Reporter = { name?: Text; customer_id?: number | null; email?: Text; phone?: Text };
export type ReportedSeller = { id: number; display_name?: Text; is_verified?: boolean; status?: Text };

export type ReportedBooking = {
  id: number;
  product_name?: Text;
  booking_date?: Text;
  sales_no?: Text;
  sales_id?: number | null;
  status?: Text;
  no_show_party?: Text;
  canceled_by?: Text;
};

export type NoShowAction = { available?: boolean; policy?: PolicyEntry | null };

/** A customer's complaint about a seller or a booking. */
export type CustomerReport = {
  id: number;
  target_type: string;
  category: string;
  status: string;
  message: string;
  /** Null if the customer's account was deleted. */
  reporter?: Reporter | null;
  seller?: ReportedSeller | null;
  booking?: ReportedBooking | null;
  /** For each action, whether the back end currently allows it. */
  actions?: { suspend_seller?: { available?: boolean } | null; provider_no_show?: NoShowAction | null } | null;
  outcome?: Text;
  resolution_note?: Text;
  created_at: string;
  resolved_at?: Text;
};

/**
 * `order_status` is left out of the outcome. `useReportHandling` adds it as undefined before it
 * passes the outcome to the booking helpers.
 */
export type ProviderNoShowResult = { report?: CustomerReport | null; outcome?: Omit<ProviderResult, 'order_status'> | null };

/**
 * The field names are also the names of the query parameters, because `fetchPage` passes them on
 * unchanged.
 */
export type ReportFilters = { status: Text; target_type: Text; category: Text; seller_id: number | null };
