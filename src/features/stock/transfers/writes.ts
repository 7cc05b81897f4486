import { recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { STALE_WITH_STOCK } from '@/features/stock/api';
import { transferKeys } from './api';
import { transferRequest } from './errors';
import type { StockTransferRecord, StockTransferRequest, TransferReceiveRequest } from './records';

export const STALE_WITH_TRANSFERS = [transferKeys.all, ...STALE_WITH_STOCK];

const post = (path: string, fallback: string, body: object) => transferRequest(path, fallback, { method: 'POST', body });

export async function createTransfer(body: StockTransferRequest & { request_id: string }) {
  const fallback = 'Unable to create the transfer';
  return recordOf<StockTransferRecord>(await post('stock-transfers', fallback, body), fallback);
}

export const updateTransfer = ({ id, payload: body }: { id: number; payload: StockTransferRequest }) =>
  transferRequest(`stock-transfers/${id}`, 'Unable to save the transfer', { method: 'PUT', body });

const sendTransfer = (id: number, request_id: string) =>
  post(`stock-transfers/${id}/send`, 'Unable to send the transfer', { request_id });

async function receiveTransfer(id: number, body: TransferReceiveRequest) {
  const response = await post(`stock-transfers/${id}/receive`, 'Unable to receive the transfer', body);
  return { discrepancy: (response.discrepancy ?? null) as { qty_short?: number } | null, replayed: Boolean(response.replayed) };
}

const cancelTransfer = (id: number, reason?: string) =>
  post(`stock-transfers/${id}/cancel`, 'Unable to cancel the transfer', reason ? { reason } : {});

export const useSendTransferMutation = () => useWrite(sendTransfer, STALE_WITH_TRANSFERS);
export const useReceiveTransferMutation = () => useWrite(receiveTransfer, STALE_WITH_TRANSFERS);
export const useCancelTransferMutation = () => useWrite(cancelTransfer, STALE_WITH_TRANSFERS);
