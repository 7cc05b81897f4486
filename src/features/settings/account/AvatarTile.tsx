import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import type { UserRecord } from '@/core/session/authCalls';
import { resolveMediaUrl } from '@/core/shop/media';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { BentoTile } from '@/ui/bento/BentoTile';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/settings/ownAccount';

const SIZE = 104;
const CORNER = 28;

type Props = { user: UserRecord | null; picture: string; error?: string | null; uploading: boolean; onPick: () => void };

export function AvatarTile({ user, picture, error, uploading, onPick }: Props) {
  const t = useT();
  const { color } = useUi();
  const address = resolveMediaUrl(picture);
  if (!user)
    return (
      <BentoTile style={styles.tile}>
        <Skeleton width={SIZE} height={SIZE} radius={CORNER} />
      </BentoTile>
    );
  return (
    <BentoTile style={styles.tile}>
      <Tap
        accessibilityLabel={t('editProfile.changePicture')}
        disabled={uploading}
        onPress={onPick}
        style={[styles.avatar, { backgroundColor: color.primary }]}
      >
        {address ? (
          <Image source={address} accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} />
        ) : (
          <Txt v="display" color={color.onPrimary} style={styles.initials}>
            {initialsOf(user.fullname, 1) || 'K'}
          </Txt>
        )}
        <View style={styles.strip}>
          {!uploading && <Icon name="camera" size={13} color="#fff" />}
          <Txt v="tiny" color="#fff">
            {uploading ? 'Uploading…' : 'Change'}
          </Txt>
        </View>
      </Tap>
      <FieldError message={error} />
      <Txt v="heading">{user.fullname}</Txt>
      <Txt v="small">{user.email}</Txt>
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  avatar: { width: SIZE, height: SIZE, borderRadius: CORNER, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  initials: { marginBottom: 14 },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 6,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
