import { Image } from 'expo-image';
import { useState } from 'react';
import { Avatar } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { shopLetterOf } from '@/lib/text/initials';

type Props = {
  shopName?: string;
  logoUri?: string;
  size?: number;
  color?: string;
  textColor?: string;
  onPress?: () => void;
  label?: string;
};

/** The shop's logo, or the first letter of the shop's name if there is no logo or the logo does not load. */
export function ShopMark({ shopName, logoUri, size = 44, color, textColor, onPress, label }: Props) {
  const ui = useUi();
  const [failedUri, setFailedUri] = useState<string>();
  const logo =
    logoUri && logoUri !== failedUri ? (
      <Image
        source={logoUri}
        style={{
          width: size,
          height: size,
          borderRadius: Math.min(ui.radius.icon + 2, size / 2),
          backgroundColor: ui.color.surface,
        }}
        contentFit="cover"
        cachePolicy="memory-disk"
        transition={120}
        accessibilityIgnoresInvertColors
        onError={() => setFailedUri(logoUri)}
      />
    ) : (
      <Avatar size={size} color={color} textColor={textColor} text={shopLetterOf(shopName) || 'K'} />
    );
  if (!onPress) return logo;
  return (
    <Tap onPress={onPress} accessibilityLabel={label || shopName || 'Shop'} hitSlop={4}>
      {logo}
    </Tap>
  );
}
