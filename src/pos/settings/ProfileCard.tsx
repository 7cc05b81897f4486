import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { exitPos, isHosted } from '@/pos/host/bridge';
import { verbatim } from '@/pos/language/current';
import { useEnrolment } from '@/pos/signin/device';
import { useLock } from '@/pos/signin/StaffLockButton';
import { firstLetter, isPinSession, roleLabel, servingStaff } from '@/pos/signin/staff';
import { Block } from './blocks';

export function SignedInUser({ withoutEmail = '-', children }: { withoutEmail?: string; children?: ReactNode }) {
  const person = useUserStore(({ user }) => user.user);
  return (
    <View style={styles.row}>
      <Avatar size={48} text={firstLetter(person?.fullname, 'A')} style={styles.avatar} />
      <View style={styles.words}>
        <Txt v="heading" numberOfLines={1}>
          {verbatim(person?.fullname) || '-'}
        </Txt>
        <Txt v="small" numberOfLines={1}>
          {person?.email || withoutEmail}
        </Txt>
      </View>
      {children}
    </View>
  );
}

export function ProfileCard({ onLogout }: { onLogout: () => void }) {
  const session = useUserStore(({ user }) => user);
  const shopName = useGlobalStore(({ state }) => state.shop_name) || session.shop?.shop_name;
  const role = roleLabel(servingStaff(session).role || session.user?.role);
  const device = useEnrolment();
  const { locking, lock } = useLock();
  return (
    <Block>
      <SignedInUser withoutEmail={isPinSession(session) ? 'Signed in with PIN' : 'Signed in with password'}>
        {device && <IconButton variant="soft" size={40} icon="lock" label="Lock" disabled={locking} onPress={lock} />}
        {isHosted() ? (
          <IconButton variant="soft" size={40} icon="arrow-left" label="Back to Dashboard" onPress={exitPos} />
        ) : (
          <IconButton variant="danger" size={40} icon="log-out" label="Logout" onPress={onLogout} />
        )}
      </SignedInUser>
      {!!(role || shopName) && (
        <View style={[styles.row, styles.pills]}>
          {!!role && <StatusPill tone="primary" label={role} />}
          {!!shopName && <StatusPill label={verbatim(shopName)} />}
        </View>
      )}
    </Block>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  avatar: { marginRight: 4 },
  words: { flex: 1, gap: 2 },
  pills: { flexWrap: 'wrap', marginTop: 12 },
});
