import { type Context, call, encodePathPart } from '@/pos/data/api';
import type { PosCallback } from '@/pos/data/request';
import type { CustomerPass } from '@/pos/passes/passRules';

type Texts<Name extends string> = Partial<Record<Name, string | null>>;

export type Attendee = { id: number; name?: string | null };
export type Member = { customer_id?: number | null } & Texts<'fullname' | 'photo_url' | 'phone_masked'>;
export type Person = Texts<'attendee_name' | 'fullname'> & {
  attendee?: Texts<'name'> | null;
  customer?: Texts<'fullname'> | null;
};

/** Whether the booking of a member who attended was also completed. If not, `code` says why. */
export type AttendCompletion = { completed?: boolean; already_completed?: boolean; code?: string | null };
export type Booking = { booking_detail_id: number; attended?: boolean; status?: string | null };
export type RosterBooking = Booking & Person;

/** If the member was refused, `result` is not "OK". */
export type CheckinAnswer = Texts<'result' | 'reason' | 'cap'> & {
  /** True if this check-in repeats a recent one of the same member. The repeat is not charged. */
  duplicate?: boolean;
  checkin?: { created_at?: string | null; credits_used?: number | null } | null;
  member?: (Member & { attendee?: Attendee | null }) | null;
  pass?: CustomerPass | null;
  passes_count?: number;
  today_bookings?: (Booking & Texts<'product_name' | 'start' | 'end'>)[];
  completion?: AttendCompletion | null;
};

export type CheckinRequest = { token: string } | { customer_id: number; attendee_id?: number; booking_detail_id?: number };
export type CheckinSearchHit = Member & { customer_id: number; active_passes?: number; attendees?: Attendee[] };
export type RosterSession = Texts<'product_name' | 'session_name' | 'start' | 'end' | 'staff_name'> & {
  product_id?: number;
  booking_session_id?: number | null;
  bookings?: RosterBooking[];
};
export type CheckinRoster = { sessions?: RosterSession[] };
export type RecentCheckin = Person & { id: number } & Texts<'result' | 'reason' | 'created_at' | 'pass_name'>;

export const postCheckin = (callback: PosCallback<CheckinAnswer>, context: Context, body: CheckinRequest) =>
  call('post', 'api/checkin', callback, context, { body });

export const searchCheckinByPhone = (callback: PosCallback<CheckinSearchHit[]>, request: Context & { digits: string }) =>
  call('get', `api/checkin/search?phone=${encodePathPart(request.digits)}`, callback, request);

export const checkinRoster = (callback: PosCallback<CheckinRoster>, request: Context & { date: string }) =>
  call('get', `api/checkin/roster?date=${encodePathPart(request.date)}`, callback, request);

export const attendRoster = (
  callback: PosCallback<{ completion?: AttendCompletion }>,
  request: Context & { bookingDetailId: number },
) => call('post', `api/checkin/roster/${encodePathPart(request.bookingDetailId)}/attend`, callback, request, { body: {} });

export const recentCheckins = (callback: PosCallback<RecentCheckin[]>, request: Context & { limit?: number }) =>
  call('get', `api/checkin/recent?limit=${Number(request.limit) || 20}`, callback, request);
