import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useTemporaryState } from '@/kit/hooks/useTemporaryState';
import { getConfig } from '@/lib/sale/orderTax';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosOrder } from '@/pos/data/orderRecord';
import { useUserStore } from '@/pos/data/session';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { attendeeLabel } from '@/pos/orderKit/bookingStatusTexts';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { loadPrinterSettings } from './printerSettings';
import { NO_PRINTER_MODULE, type PrintFailure } from './printJob';
import { printReceipt } from './printReceipt';
import { buildInvoiceReceiptText } from './receiptText';

const TITLE = 'Bluetooth Printer';
const MESSAGE_MS = 3000;

const FAILURE_MESSAGES: Record<PrintFailure, string> = {
  disabled: 'Bluetooth thermal printer is not enabled. Please set it in Settings.',
  'no-device': 'Device address is empty. Please complete printer setting first.',
  unavailable: NO_PRINTER_MODULE,
  connect: 'Failed to connect {device} ({address}).',
  failed: 'Failed to print receipt. Please check printer compatibility.',
};

export function useReceiptPrinting(order: PosOrder | null | undefined, { isCashTaken = false } = {}) {
  const { t, say, passWord, holderWord } = usePassTexts();
  const pushPage = usePushPage();
  const { busy, run: runOnce } = useOneAtATime();
  const [message, setMessage] = useTemporaryState<string>(MESSAGE_MS);

  async function print(order: PosOrder) {
    const settings = await loadPrinterSettings();
    const { state } = useGlobalStore.getState();
    const text = buildInvoiceReceiptText({
      order,
      isCashTaken,
      customer: order.customers,
      currency: state.shop_currency || 'Rp',
      language: normalizeLanguage(state.language),
      printerSetting: settings,
      attendeeLabel: attendeeLabel(state),
      passWord,
      holderWord,
      shopName: state.shop_name,
      taxLabel: state.tax_label,
      taxInclusive: getConfig(state).taxInclusive,
    });
    const outcome = await printReceipt(settings, text, useUserStore.getState().user.shop?.shop_logo_full_url_s3);
    const device = settings.deviceName || t(TITLE);
    if (outcome.ok) return setMessage(`${t('Printed to ')}${device}.`);
    PosAlerts.error(say(FAILURE_MESSAGES[outcome.reason], { device, address: settings.deviceAddress }), TITLE);
    if (outcome.reason === 'disabled' || outcome.reason === 'no-device') pushPage('SettingPage');
  }

  async function printBluetoothThermal() {
    if (order?.id) await runOnce(() => print(order).catch(() => PosAlerts.error('Failed to read printer setting.', TITLE)));
  }

  return { printBluetoothThermal, busy, label: busy ? t('Printing receipt...') : '', message: message ?? '' };
}
