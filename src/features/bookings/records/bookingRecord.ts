/**
 * Describes the data that the back end returns for bookings, the calendar, free times and actions.
 * An amount can arrive as a number or as a string, so convert it with `num` before comparing it.
 * `BookingRecord` is the centre: lists and chips read its `state` and `money`, while `can` and
 * `policy` say what may be done with it. Many fields are optional or null, and the queries fill in
 * only the missing lists and a missing `money`.
 */
type Amount = number | string;

/**
 * Coarser than `BookingState`: it has no separate values for waiting deposits, waiting payments or
 * expiry.
 */
export type BookingStatus = 'BOOKED' | 'COMPLETED' | 'CANCELED' | 'NO_SHOW';

/** To decide which actions are possible, use `status` and `can` instead of these states. */
export const BOOKING_STATES = [
  'AWAITING_DEPOSIT',
  'AWAITING_PAYMENT',
  'CONFIRMED',
  'COMPLETED',
  'CANCELED',
  'NO_SHOW',
  'EXPIRED',
] as const;
/**
 * Derived from the list above, so a state added there also appears in the filter chips and must
 * get a tone in `STATE_TONE`.
 */
export type BookingState = (typeof BOOKING_STATES)[number];

export type DepositStatus = 'PENDING' | 'HELD' | 'APPLIED' | 'REFUND_DUE' | 'REFUNDED' | 'FORFEITED';

/**
 * The object itself is present after loading, but it can be empty if the response had no `money`.
 * Treat even the required fields with care.
 */
export type BookingMoney = {
  total_price: Amount;
  deposit_amount: Amount;
  /**
   * Can be an empty string as well as null, so test whether it is truthy instead of comparing it
   * with null.
   */
  deposit_status?: DepositStatus | '' | null;
  pay_now?: Amount | null;
  collected: Amount;
  balance_due: Amount;
  refunded_amount?: Amount | null;
  balance_written_off?: Amount | null;
};

/**
 * A missing entry reads as undefined, so code that tests for truthiness treats it as not allowed.
 */
export type BookingCan = Partial<
  Record<'reschedule' | 'no_show' | 'collect_balance' | 'cancel' | 'complete' | 'provider_cancel' | 'provider_no_show', boolean>
>;

/** Whether the back end allows an action, and what the action would do to the customer's payment. */
export type PolicyEntry = {
  allowed: boolean;
  code?: string | null;
  earliest?: string | null;
  message?: string | null;
  money?: string | null;
  refund_amount?: Amount | null;
};

/**
 * An entry can be missing or null, so check it before reading `allowed`. `completion_blocked`
 * stands beside the entries and is a text, not a `PolicyEntry`.
 */
export type BookingPolicy = Partial<
  Record<'complete' | 'no_show' | 'provider_cancel' | 'provider_no_show', PolicyEntry | null>
> & {
  completion_blocked?: string | null;
};

/**
 * `data` holds the values by key as unknown types, so check a value before showing it. `fields`
 * gives the keys an order and optional labels.
 */
export type Attendee = {
  name?: string | null;
  data?: Record<string, unknown> | null;
  fields?: { key: string; label?: string }[];
};

export type ServiceAddress = Partial<
  Record<'recipient_name' | 'phone' | 'address' | 'notes', string | null> & Record<'latitude' | 'longitude', Amount | null>
>;

/**
 * One move of the booking, with the day and start before and after it.
 */
export type Reschedule = {
  id: number;
  actor_type: string;
  from: { date: string; start: string };
  to: { date: string; start: string };
  created_at: string;
  reason?: string | null;
};

/** `date`, `start` and `end` are in the time zone of the shop. Fields that end in `_at` are in UTC. */
export type BookingRecord = {
  id: number;
  product_name: string;
  /**
   * Compared as a string with today's date, both to group the rows and to show "today". It must
   * stay in the form YYYY-MM-DD.
   */
  date: string;
  start: string;
  end: string;
  duration_minutes?: number | null;
  /**
   * Decides what a row shows: SESSION adds `session_name` to the time, and SLOT without staff is
   * marked as unassigned.
   */
  mode: 'SLOT' | 'SESSION';
  session_id?: number | null;
  session_name?: string | null;
  status: BookingStatus;
  /**
   * Used for display and for the state filter. A new value from the back end has no tone until it
   * is added to `BOOKING_STATES`.
   */
  state: BookingState;
  manageable?: boolean;
  can?: BookingCan;
  policy?: BookingPolicy;
  money: BookingMoney;
  customer?: { name?: string | null; phone?: string | null } | null;
  attendee?: Attendee | null;
  /**
   * Null if nobody is assigned. Without a `color`, the row uses a colour of the theme.
   */
  staff?: { name: string; color?: string | null } | null;
  /**
   * Becomes the end of a text key in the row, so each value needs its own text.
   */
  service_mode?: 'AT_CUSTOMER' | 'AT_PROVIDER' | 'ONLINE' | null;
  service_address?: ServiceAddress | null;
  meeting_url?: string | null;
  pass?: { product_name?: string | null; status: 'USED' | 'RESTORED' | 'FORFEITED'; value_amount?: Amount | null } | null;
  sales_id: number;
  sales_no: string;
  order_status: string;
  notes?: string | null;
  canceled_by?: string | null;
  cancel_reason?: string | null;
  completed_at?: string | null;
  completed_by_type?: 'MERCHANT' | 'SELLER' | 'SYSTEM' | null;
  no_show_at?: string | null;
  no_show_party?: string | null;
  reschedules?: Reschedule[];
};

/**
 * A shorter form of a booking for the calendar. Unlike `BookingRecord`, it has no `money` or
 * `can`, so load the full booking by `id` before offering actions.
 */
export type BookingCalendarEvent = {
  id: number;
  product_name: string;
  /**
   * Can be missing here, although a full booking requires it, as can `end` and the two minute
   * fields.
   */
  start?: string | null;
  end?: string | null;
  start_minute?: number | null;
  end_minute?: number | null;
  status: BookingStatus;
  state: BookingState;
  staff?: { id: number; name?: string | null; color?: string | null } | null;
  customer?: { name?: string | null };
  attendee_name?: string | null;
};

export type BookingCalendarStaff = {
  id: number;
  name: string;
  color?: string | null;
  active: boolean;
  /** The working hours. Empty if the staff member works whenever the shop is open. */
  hours: { weekday: number; start_minute: number; end_minute: number }[];
  /**
   * The minutes are null or set separately from the days, so check them before calculating with
   * them.
   */
  time_off: {
    start_date: string;
    end_date: string;
    start_minute: number | null;
    end_minute: number | null;
    reason?: string | null;
  }[];
};

/** `now` is in the time zone of the shop, such as "2024-01-05T10:30:00". */
export type BookingCalendarFeed = { events: BookingCalendarEvent[]; staff: BookingCalendarStaff[]; now?: string | null };

/**
 * Times that cannot be chosen are listed too, with `available` false and possibly a `reason`.
 * `slotReasonKey` returns a text key for the reasons it knows.
 */
type TimeChoice = { start: string; available: boolean; reason?: string | null };

/**
 * The three lists are always present after loading, because the query replaces missing ones with
 * empty lists. An empty list therefore does not tell whether the response had it.
 */
export type BookingAvailability = {
  slots: TimeChoice[];
  sessions: (TimeChoice & { session_id: number; name?: string | null; end: string; remaining?: number | null })[];
  staff: { id: number; name: string }[];
  /** Why the whole day is closed. Empty if the day is open. */
  blocked?: string | null;
};

/**
 * All fields are optional, because the query returns an empty object if the response has no data.
 */
export type BookingCancelPreview = {
  refund_amount?: Amount;
  forfeit_amount?: Amount;
  message?: string | null;
  blocked?: string | null;
};

/**
 * Describes the completion and, separately, what happened to the order. Read `order_delivered` on
 * its own, since a completed booking does not imply it.
 */
export type CompletionResult = {
  already_completed?: boolean;
  order_delivered?: boolean;
  order_reason?: string | null;
  order_message?: string | null;
};

/**
 * Written with a hyphen because it becomes part of a path. The matching entries of `can` and
 * `policy` are `provider_cancel` and `provider_no_show`, with underscores.
 */
export type ProviderKind = 'cancel' | 'no-show';
export type ProviderResult = { refund_requested?: boolean; refund_amount?: Amount; money?: string | null; order_status?: string };
