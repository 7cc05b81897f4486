/*
 * Draws the shop's logo in a raised box, and switches to an avatar with initials when loading
 * reports an error.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Avatar } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { initialsOf } from '@/lib/text/initials';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';

type Props = { logo?: string | null; shopName?: string | null; size?: number };

/** The shop's logo. If the logo is missing or cannot be loaded, shows the initials of the shop's name. */
export function ShopMark({ logo, shopName, size = 44 }: Props) {
  const ui = useUi();
  const [failed, setFailed] = useState(false);
  // A logo of only spaces counts as missing, and "K" stands in when the name gives no initials.
  if (!logo?.trim() || failed) return <Avatar size={size} text={initialsOf(shopName) || 'K'} />;
  // Half the size is the limit, which makes a circle: 22 for a size of 44.
  const borderRadius = Math.min(ui.radius.icon + 2, size / 2);
  // With a size of 44 the image is 36 wide, leaving 4 on each side.
  const logoSize = Math.round(size * 0.82);
  return (
    <View style={[{ width: size, height: size, borderRadius, alignItems: 'center', justifyContent: 'center' }, raised(ui)]}>
      <AppImage
        source={{ uri: logo }}
        displayWidth={logoSize}
        resizeMode="contain"
        accessibilityLabel={verbatim(shopName) || 'Shop logo'}
        onError={() => setFailed(true)}
        style={{ width: logoSize, height: logoSize }}
      />
    </View>
  );
}
