import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useSessionStore } from '@/core/session/displayStore';
import { resolveMediaUrl } from '@/core/shop/media';
import { Avatar, StatusPill } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import '@/texts/common';

const PICTURE_SIZE = 64;

export function ProfileTile() {
  const t = useT();
  const router = useRouter();
  const { color, radius } = useUi();
  const user = useAuthStore((state) => state.user);
  const { displayName, workspaceName } = useSessionStore();
  const name = user?.fullname || displayName;
  const picture = resolveMediaUrl(user?.profile_picture);

  return (
    <Card style={styles.tile}>
      {picture ? (
        <Image source={picture} style={[styles.picture, { borderRadius: radius.icon + 2, backgroundColor: color.track }]} />
      ) : (
        <Avatar size={PICTURE_SIZE} text={initialsOf(name, 1) || 'KO'} />
      )}
      <View style={styles.texts}>
        <Txt v="heading" numberOfLines={1}>
          {name}
        </Txt>
        {!!user?.email && (
          <Txt v="small" numberOfLines={1}>
            {user.email}
          </Txt>
        )}
        <StatusPill tone="primary" label={workspaceName} style={styles.shop} />
      </View>
      <IconButton icon="edit-2" variant="soft" label={t('common.edit')} onPress={() => router.push('/edit-profile')} />
    </Card>
  );
}

const styles = StyleSheet.create({
  tile: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  shop: { marginTop: 4 },
});
