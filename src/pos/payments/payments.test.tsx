import { act, renderHook } from '@testing-library/react-native';
import { useUserStore } from '@/pos/data/session';
import { translateText } from '@/pos/phrases/translate';
import * as instructions from './instructionSteps';
import { usePaymentStatus } from './usePaymentStatus';

const mockRead = jest.fn();
jest.mock('@/pos/orderKit/orderCalls', () => ({ oneOrderQuery: () => '', readOrders: () => mockRead() }));

describe('following a payment', () => {
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const follow = (status?: string) => renderHook(() => usePaymentStatus({ id: 7, status }));
  beforeEach(() => {
    jest.useFakeTimers();
    mockRead.mockReset().mockResolvedValue(null);
    useUserStore.getState().setUser({ token: 'a' });
  });
  afterEach(() => jest.useRealTimers());

  test('checks often at first, then less often, and after 15 minutes only on request', async () => {
    const { result } = follow();
    await pass(120);
    expect(mockRead).toHaveBeenCalledTimes(40);
    await pass(1200);
    expect(mockRead).toHaveBeenCalledTimes(170);
    mockRead.mockResolvedValue({ orders: [{ status: 'PAID' }] });
    await act(result.current.checkOrderStatus);
    expect(result.current.status).toBe('PAID');
  });

  test('continues while the order is unpaid, and ends when it is closed', async () => {
    for (const status of ['PENDING', 'PAYMENT-EXPIRED']) mockRead.mockResolvedValueOnce({ orders: [{ status }] });
    const { result } = follow();
    await pass(3);
    await pass(3);
    await pass(60);
    expect([result.current.status, mockRead.mock.calls.length]).toEqual(['PAYMENT-EXPIRED', 2]);
  });

  test('does nothing for a paid order, after the page has closed, or without a session', async () => {
    follow('ON-DELIVERY');
    follow().unmount();
    await pass(10);
    act(() => useUserStore.getState().setUser({}));
    follow();
    await pass(10);
    expect(mockRead).not.toHaveBeenCalled();
  });
});

test('texts for the paying customer stay Indonesian if the till is in English', () => {
  const { GATEWAY_PARAGRAPH: _, ownAccountSteps, FOR_PAYER, ...steps } = instructions;
  const texts = [FOR_PAYER, ownAccountSteps('Dana'), ...Object.values(steps)].flatMap((some) => Object.values<string>(some));
  expect(texts.filter((text) => translateText(text, 'en') !== text)).toEqual([]);
});
