import apiRoot from '@/pos/data/apiRoot';
import { type PosCallback, type PosRequest, posFetch } from '@/pos/data/request';
import type { PosNotification } from './notificationList';

type Session = { token?: string };
type Page = { limit?: number; page?: number; query?: string };
type RequestOptions = Pick<PosRequest, 'body' | 'share'>;

const call = <Data>(
  method: PosRequest['method'],
  path: string,
  callback: PosCallback<Data>,
  { token }: Session,
  options: RequestOptions,
) => posFetch<Data>({ method, url: `${apiRoot.API_URL}api/notifications${path}`, callback, token, ...options });

export const allNotifications = (
  callback: PosCallback<PosNotification[]>,
  session: Session,
  _body?: unknown,
  { limit = 50, page = 1, query = '' }: Page = {},
) => call('get', `?limit=${limit}&page=${page}&orderByDesc=id&${query}`, callback, session, { share: {} });

export const markAllNotificationsAsRead = (callback: PosCallback, session: Session, body: object) =>
  call('put', '/mark-all-as-read', callback, session, { body });

type ReadMark = { recipients_read: { id?: number } };
export const markNotificationAsRead = (callback: PosCallback, session: Session, id: number, body: ReadMark) =>
  call('put', `/${id}/mark-as-read`, callback, session, { body });
