/*
 * Draws the shop's logo, centred, from the address in the global store, with the shop's name as
 * alternative text. Without an address it renders nothing, so a page can place it without checking
 * first.
 */
import { StyleSheet, View } from 'react-native';
import { useGlobalStore } from '@/pos/data/globalState';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { verbatim } from '@/pos/language/current';

/** Shows the shop's logo. */
export function InfoSummary({ width = 200, height = 70 }: { width?: number; height?: number }) {
  const { shop_logo_full_url_s3: uri, shop_name } = useGlobalStore(({ state }) => state);
  if (!uri) return null;
  return (
    <View style={styles.block}>
      <OutsidePicture uri={uri} width={width} height={height} alt={verbatim(shop_name ?? '')} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { alignItems: 'center', marginHorizontal: '3%' } });
