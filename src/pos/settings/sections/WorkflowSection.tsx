import { StyleSheet, View } from 'react-native';
import { Divider } from '@/kit/Rows';
import { POS_CART_MODE_LOCAL_FIRST, POS_CART_MODE_SERVER_FIRST, type PosCartMode } from '@/pos/data/performance';
import { Block, OptionCard, SwitchRow } from '../blocks';
import { changeWorkflow, showSaveResult, useTillSettings } from '../tillSettingsStore';

const changePosCartMode = async (cartMode: PosCartMode) =>
  showSaveResult(
    await changeWorkflow({ cartMode }),
    'POS Cart Mode',
    cartMode === POS_CART_MODE_LOCAL_FIRST
      ? 'Local-first mode is active. Add cart will update the UI first and sync to backend after that.'
      : 'Server-first mode is active. Add cart will wait for backend validation before updating the UI.',
  );

const changeAutoRetrySync = async (autoRetrySync: boolean) =>
  showSaveResult(
    await changeWorkflow({ autoRetrySync }),
    'POS Auto Retry',
    autoRetrySync
      ? 'Automatic sync retry is active. POS will retry queued cart changes when the app returns and during background polling.'
      : 'Automatic sync retry is off. Cashier will need to retry failed cart sync manually.',
  );

const changeDetailImage = async (showProductDetailImage: boolean) =>
  showSaveResult(
    await changeWorkflow({ showProductDetailImage }),
    'Product Detail Image',
    showProductDetailImage
      ? 'Product images will be shown in the Add Order product detail modal.'
      : 'Product images will be hidden in the Add Order product detail modal.',
  );

/** How the cart works on this till. Set `brief` to leave out the switch for pictures. */
export function WorkflowSection({ brief }: { brief?: boolean }) {
  const { cartMode, autoRetrySync, showProductDetailImage } = useTillSettings(({ workflow }) => workflow);
  const option = (mode: PosCartMode) => ({ selected: cartMode === mode, onPress: () => changePosCartMode(mode) });
  return (
    <>
      <Block
        title="Cart mode"
        subtitle={
          brief
            ? 'Control how cart actions behave during checkout and background sync.'
            : 'Control how cart actions behave and what cashiers see while selling.'
        }
      >
        <View accessibilityRole="radiogroup" style={styles.options}>
          <OptionCard
            title="Server-First"
            subtitle="Best for accuracy. Wait for backend validation before the cart updates."
            {...option(POS_CART_MODE_SERVER_FIRST)}
          />
          <OptionCard
            title="Local-First"
            subtitle={
              brief
                ? 'Best for speed. Update the cart immediately, then sync in the background.'
                : 'Best for speed. Update the cart UI immediately, then sync to backend in the background.'
            }
            {...option(POS_CART_MODE_LOCAL_FIRST)}
          />
        </View>
      </Block>
      <Block>
        <SwitchRow
          title="Auto Retry Sync"
          subtitle="Retry queued local-first cart changes automatically when the app regains focus or reconnects."
          value={autoRetrySync}
          onValueChange={changeAutoRetrySync}
        />
        {!brief && (
          <>
            <Divider style={styles.line} />
            <SwitchRow
              title="Show Product Detail Image"
              subtitle="Show or hide the image section inside the Add Order product detail modal."
              value={showProductDetailImage}
              onValueChange={changeDetailImage}
            />
          </>
        )}
      </Block>
    </>
  );
}

const styles = StyleSheet.create({ options: { gap: 8 }, line: { marginVertical: 14 } });
