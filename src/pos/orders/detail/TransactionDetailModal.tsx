import { useIsFocused } from '@react-navigation/native';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { TabBarInsetProvider } from '@/kit/Screen';
import { BusyLayer } from '@/pos/ui/Loader';
import { TransactionDetail } from './TransactionDetailPage';

type Props = { isOpen: boolean; onClose: () => void; salesId?: number | null };

/** Shows the page of an order in a modal, for the tables page and the kitchen display. */
export function TransactionDetailModal({ isOpen, onClose, salesId }: Props) {
  const { color, radius } = useUi();
  const wide = useWindowDimensions().width >= 900;
  // The modal would cover a page that the user opens from it, so hide the modal until that page is closed.
  const isPageVisible = useIsFocused();
  return (
    <Modal
      aria-label="Transaction Detail"
      visible={isOpen && isPageVisible}
      onRequestClose={onClose}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
    >
      <SafeAreaProvider>
        <SafeAreaView style={[styles.window, { backgroundColor: wide ? color.overlay : color.page }]}>
          <View style={[styles.panel, { backgroundColor: color.page }, wide && [styles.dialog, { borderRadius: radius.sheet }]]}>
            <TabBarInsetProvider value={0}>{!!salesId && <TransactionDetail sales_id={salesId} embedded />}</TabBarInsetProvider>
            <IconButton icon="x" label="Close" size={40} onPress={onClose} style={styles.close} />
          </View>
        </SafeAreaView>
      </SafeAreaProvider>
      <BusyLayer />
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  panel: { width: '100%', height: '100%', overflow: 'hidden' },
  dialog: { width: '94%', maxWidth: 1080, height: '92%' },
  close: { position: 'absolute', top: 14, right: 16 },
});
