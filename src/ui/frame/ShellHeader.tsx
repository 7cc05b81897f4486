import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { ShopMark } from './ShopMark';

/** A button at the right of a `ShellHeader`. */
export const ShellIconButton = IconButton;

type Props = {
  title: string;
  subtitle?: string;
  shopName?: string;
  shopLogo?: string;
  onShopPress?: () => void;
  shopLabel?: string;
  right?: ReactNode;
};

/** The header of a tab page: the shop's logo, a title and a few buttons. */
export function ShellHeader({ title, subtitle, shopName, shopLogo, onShopPress, shopLabel, right }: Props) {
  return (
    <View style={styles.row}>
      <ShopMark shopName={shopName} logoUri={shopLogo} onPress={onShopPress} label={shopLabel} />
      <View style={styles.text}>
        <Txt v="title" numberOfLines={1}>
          {title}
        </Txt>
        {subtitle ? (
          <Txt v="small" numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Txt>
        ) : null}
      </View>
      {right ? <View style={styles.right}>{right}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingTop: 12, paddingBottom: 10 },
  text: { flex: 1, minWidth: 0, marginLeft: 12, marginRight: 8 },
  subtitle: { marginTop: 2 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
