/** Requests for the free times of a product. The requests are public, so they are sent without a token. */

import { rowsOf } from '@/lib/net/responseBody';
import { lastDayOf } from '@/lib/time/monthGrid';
import apiRoot from '@/pos/data/apiRoot';
import { useGlobalStore } from '@/pos/data/globalState';
import { isResultUnknown } from '@/pos/data/refusal';
import { posRequest } from '@/pos/data/request';
import type { BookingSession } from '@/pos/goods/types';

export type BookingAvailability = { date_available: boolean; sessions: BookingSession[] };

/** A short timeout, because a customer is waiting. */
const TIME_LIMIT_MS = 10_000;

function requestData<Data>(productId: number, path: string) {
  const productPath = [useGlobalStore.getState().state.shop_username ?? '', productId].map(encodeURIComponent).join('/');
  const url = `${apiRoot.API_URL}api/web/products/${productPath}/${path}`;
  return posRequest<Partial<Data>>({ method: 'get', url, timeoutMs: TIME_LIMIT_MS });
}

/** `couldNotCheck` is true if no response arrived or the server had an error, so it is unknown whether the day is free. */
export async function fetchBookingAvailability(productId: number, day: string) {
  const { data, response, error } = await requestData<BookingAvailability>(productId, `booking-availability?booking_date=${day}`);
  const availability = response?.status ? data : null;
  return {
    date_available: !!availability?.date_available,
    sessions: rowsOf(availability?.sessions),
    couldNotCheck: isResultUnknown(error),
  };
}

export async function fetchBookingCalendar(productId: number, month: string): Promise<string[]> {
  const path = `booking-calendar?start_date=${month}-01&end_date=${lastDayOf(month)}`;
  const { data, response } = await requestData<{ disabled_dates: string[] }>(productId, path);
  return response?.status && Array.isArray(data?.disabled_dates) ? data.disabled_dates : [];
}
