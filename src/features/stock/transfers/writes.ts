import { useQueryClient } from '@tanstack/react-query';
import { recordOf } from '@/core/api/envelope';
import { readAgain } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { STALE_WITH_STOCK } from '@/features/stock/api';
import { transferKeys } from './api';
import { transferRequest } from './errors';
import type { StockTransferRecord, StockTransferRequest, TransferReceiveRequest } from './records';

export const STALE_WITH_TRANSFERS = [transferKeys.all, ...STALE_WITH_STOCK];

const post = (path: string, fallback: string, body: object) => transferRequest(path, fallback, { method: 'POST', body });

/**
 * `useWrite` for requests that can safely be repeated. Throws the original error. Re-reads the pages after a failure too, because
 * a list that still shows a sent transfer as a draft would invite the user to send it again.
 */
function useRepeatableWrite<Input extends unknown[], Result>(write: (...input: Input) => Promise<Result>) {
  const cache = useQueryClient();
  const refresh = () => readAgain(cache, ...STALE_WITH_TRANSFERS);
  return async (...input: Input): Promise<Result> => {
    const result = await write(...input).catch((error) => {
      refresh();
      throw error;
    });
    await refresh();
    return result;
  };
}

export async function createTransfer(body: StockTransferRequest & { request_id: string }) {
  const fallback = 'Unable to create the transfer';
  return recordOf<StockTransferRecord>(await post('stock-transfers', fallback, body), fallback);
}

export const updateTransfer = ({ id, payload: body }: { id: number; payload: StockTransferRequest }) =>
  transferRequest(`stock-transfers/${id}`, 'Unable to save the transfer', { method: 'PUT', body });

const sendTransfer = (id: number, request_id: string) =>
  post(`stock-transfers/${id}/send`, 'Unable to send the transfer', { request_id });

async function receiveTransfer(id: number, body: TransferReceiveRequest) {
  const reply = await post(`stock-transfers/${id}/receive`, 'Unable to receive the transfer', body);
  return { discrepancy: (reply.discrepancy ?? null) as { qty_short?: number } | null, replayed: Boolean(reply.replayed) };
}

const cancelTransfer = (id: number, reason?: string) =>
  post(`stock-transfers/${id}/cancel`, 'Unable to cancel the transfer', reason ? { reason } : {});

export const useSendTransferMutation = () => useRepeatableWrite(sendTransfer);
export const useReceiveTransferMutation = () => useRepeatableWrite(receiveTransfer);
export const useCancelTransferMutation = () => useWrite(cancelTransfer, STALE_WITH_TRANSFERS);
