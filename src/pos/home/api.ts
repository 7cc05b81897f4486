import apiRoot from '@/pos/data/apiRoot';
import { type PosCallback, posFetch } from '@/pos/data/request';
import type { PosOverviewReport } from './heroFigures';

/** The shop's sales report for the last `period` days. */
export const getPosOverviewReport = (
  callback: PosCallback<PosOverviewReport>,
  { token }: { token?: string },
  { period = 30 }: { period?: number } = {},
) => posFetch({ method: 'get', url: `${apiRoot.API_URL}api/pos/reports/overview?period=${period}`, callback, token });
