export type AttendeeField = {
  key: string;
  label: string;
  type: 'text' | 'number' | 'date' | 'select';
  required: boolean;
  options?: string[];
};

/** The booking settings of the shop. In on/off settings, 1 means on and 0 means off. */
export type BookingSettings = {
  customer_reschedule_enabled: number;
  reschedule_max_count: number;
  reschedule_min_lead_hours: number;
  deposit_refund_hours: number;
  customer_cancel_enabled: number;
  no_show_grace_minutes: number;
  no_show_auto_minutes: number | null;
  auto_complete_hours: number | null;
  auto_complete_since: string | null;
  reminder_offsets_minutes: number[] | null;
  provider_reminder_enabled: number;
  default_meeting_url: string | null;
  // Give the fields below no defaults: a missing field means that the back end does not support the setting.
  attendee_mode?: 'OFF' | 'OPTIONAL' | 'REQUIRED' | null;
  attendee_fields?: AttendeeField[] | null;
  provider_cancel_refund?: 'MANUAL' | 'AUTO_REFUND_REQUEST' | null;
  no_show_pays_provider?: number;
  pass_no_show_forfeits?: number;
};

export const BOOKING_DEFAULT_SETTINGS: BookingSettings = {
  customer_reschedule_enabled: 0,
  reschedule_max_count: 1,
  reschedule_min_lead_hours: 24,
  deposit_refund_hours: 24,
  customer_cancel_enabled: 1,
  no_show_grace_minutes: 0,
  no_show_auto_minutes: null,
  auto_complete_hours: null,
  auto_complete_since: null,
  reminder_offsets_minutes: null,
  provider_reminder_enabled: 0,
  default_meeting_url: null,
};

export type BookingServiceConfig = {
  mode: 'FIXED' | 'DURATION';
  duration_minutes: number | null;
  buffer_minutes: number;
  slot_interval_minutes: number;
  min_notice_minutes: number;
  max_advance_days: number;
  staff_mode: 'NONE' | 'AUTO' | 'CHOOSE' | 'CHOOSE_OR_ANY';
  deposit_type: 'NONE' | 'FIXED' | 'PERCENT';
  deposit_value: number;
};

export const DEFAULT_SERVICE_CONFIG: BookingServiceConfig = {
  mode: 'FIXED',
  duration_minutes: null,
  buffer_minutes: 0,
  slot_interval_minutes: 30,
  min_notice_minutes: 0,
  max_advance_days: 90,
  staff_mode: 'NONE',
  deposit_type: 'NONE',
  deposit_value: 0,
};

export type BookingService = {
  product_id: number;
  product_name?: string | null;
  price?: number | string | null;
  product_price?: number | string | null;
  config?: Partial<BookingServiceConfig> | null;
  configured?: boolean | null;
};

export const serviceOption = ({ product_id, product_name }: BookingService) => ({
  value: product_id,
  label: product_name || `#${product_id}`,
});

/** The working hours of a weekday, where 0 is Sunday. Times have the format "HH:MM". */
export type WorkingDay = { weekday: number; intervals: { start: string; end: string }[] };

/** A staff member who can be booked, with or without a login. */
export type BookingStaff = {
  id: number;
  name: string;
  phone?: string | null;
  color?: string | null;
  active: boolean;
  login_staff_id?: number | null;
  product_ids?: number[];
  services?: { product_id: number; product_name?: string | null }[];
  upcoming_bookings?: number;
  follows_open_hours?: boolean;
  hours?: WorkingDay[];
};

/** Days or hours when a staff member is away. If `start_minute` is missing, the staff member is away all day. */
export type StaffTimeOffEntry = {
  id: number;
  start_date: string;
  end_date: string;
  start_minute?: number | null;
  end_minute?: number | null;
  start?: string | null;
  end?: string | null;
  reason?: string | null;
};

export type TimeOffConflict = { booking_id: number; date: string; start: string; end: string };
export type StaffWarning = { code: string };
