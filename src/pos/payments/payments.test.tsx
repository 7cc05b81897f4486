import { act, renderHook } from '@testing-library/react-native';
import { useUserStore } from '@/pos/data/session';
import { translateText } from '@/pos/phrases/translate';
import * as instructions from './instructionSteps';
import { usePaymentStatus } from './usePaymentStatus';

const mockRead = jest.fn();
jest.mock('@/pos/orderKit/orderCalls', () => ({ oneOrderQuery: () => '', readOrders: () => mockRead() }));

describe('following a payment', () => {
  const waitSeconds = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const followOrder = (status?: string) => renderHook(() => usePaymentStatus({ id: 7, status }));
  beforeEach(() => {
    jest.useFakeTimers();
    mockRead.mockReset().mockResolvedValue(null);
    useUserStore.getState().setUser({ token: 'a' });
  });
  afterEach(() => jest.useRealTimers());

  test('checks often at first, then less often, and after 15 minutes only on request', async () => {
    const { result } = followOrder();
    await waitSeconds(120);
    expect(mockRead).toHaveBeenCalledTimes(40);
    await waitSeconds(1200);
    expect(mockRead).toHaveBeenCalledTimes(170);
    mockRead.mockResolvedValue({ orders: [{ status: 'PAID' }] });
    await act(result.current.checkOrderStatus);
    expect(result.current.status).toBe('PAID');
  });

  test('continues while the order is unpaid, and ends when it is closed', async () => {
    for (const status of ['PENDING', 'PAYMENT-EXPIRED']) mockRead.mockResolvedValueOnce({ orders: [{ status }] });
    const { result } = followOrder();
    await waitSeconds(3);
    await waitSeconds(3);
    await waitSeconds(60);
    expect([result.current.status, mockRead.mock.calls.length]).toEqual(['PAYMENT-EXPIRED', 2]);
  });

  test('does nothing for a paid order, after the page has closed, or without a session', async () => {
    followOrder('ON-DELIVERY');
    followOrder().unmount();
    await waitSeconds(10);
    act(() => useUserStore.getState().setUser({}));
    followOrder();
    await waitSeconds(10);
    expect(mockRead).not.toHaveBeenCalled();
  });
});

test('texts for the paying customer stay Indonesian if the till is in English', () => {
  const { GATEWAY_PARAGRAPH: _, ownAccountSteps, PAYER_TEXTS, ...steps } = instructions;
  const texts = [PAYER_TEXTS, ownAccountSteps('Dana'), ...Object.values(steps)].flatMap((group) => Object.values<string>(group));
  expect(texts.filter((text) => translateText(text, 'en') !== text)).toEqual([]);
});
