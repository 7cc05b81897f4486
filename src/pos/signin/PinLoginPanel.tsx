/*
 * Leads a staff member through the PIN sign-in: a loading note, then the choice of a name, then
 * the PIN pad. All state comes from `usePinSignIn`, and this panel only decides which view fits
 * it. Tills with PIN-only login skip the names. The way back to the password form is offered in
 * every state except loading.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { ResponseBanner } from '@/pos/kit/ResponseBanner';
import { verbatim } from '@/pos/language/current';
import type { PinRosterEntry } from './deviceApi';
import { PinPad } from './PinPad';
import { firstLetter, roleLabel } from './staff';
import { type PinSignInOwner, usePinSignIn } from './usePinSignIn';

/**
 * Everything except `onUsePassword` is passed on to the hook, which needs the device and the
 * callbacks for success and for an invalid device.
 */
export function PinLoginPanel({ onUsePassword, ...owner }: PinSignInOwner & { onUsePassword: () => void }) {
  const { color } = useUi();
  const signIn = usePinSignIn(owner);
  const { error, staff, pinOnly, chosen } = signIn;
  // This return must stay below the hooks, because React needs the same hooks to run on every
  // render.
  if (signIn.loading)
    return (
      <View style={styles.loading}>
        <ActivityIndicator aria-hidden color={color.accent} />
        <Txt v="small">Loading staff...</Txt>
      </View>
    );

  // A load error comes first. An empty list counts as a problem only if a name must be chosen, so
  // with `pinOnly` the pad still appears. A problem replaces both the pad and the names, but "Try
  // again" is shown only for `error`, not for an empty list.
  const problem = error || (!pinOnly && !staff.length && 'No staff have a PIN yet. Sign in with your password.');
  return (
    <View style={styles.panel}>
      {problem ? (
        <ResponseBanner response={{ status: false, message: problem }} />
      ) : pinOnly || chosen ? (
        <PinPad signIn={signIn} />
      ) : (
        <StaffPicker staff={staff} onChoose={signIn.choose} />
      )}
      {!!error && <Button variant="soft" icon="refresh-cw" label="Try again" onPress={signIn.reload} />}
      <View style={styles.links}>
        {!problem && chosen && (
          // Ignores taps while a PIN is checked, because the response could arrive after the user has chosen another name.
          <Button size="sm" variant="ghost" label="Switch staff" onPress={signIn.submitting ? undefined : signIn.switchStaff} />
        )}
        <Button size="sm" variant="ghost" label="Use password instead" onPress={onUsePassword} />
      </View>
    </View>
  );
}

/**
 * Shows one tile per staff member. The name can be missing, so the avatar and the accessibility
 * label fall back to '?'. For a locked member the pill takes the place of the role, but the tile
 * still reports the tap to `onChoose`.
 */
function StaffPicker({ staff, onChoose }: { staff: PinRosterEntry[]; onChoose: (member: PinRosterEntry) => void }) {
  const { color, radius } = useUi();
  return (
    <>
      <Txt v="title" accessibilityRole="header" style={styles.title}>
        Choose your name
      </Txt>
      <ScrollView nestedScrollEnabled style={styles.names} contentContainerStyle={styles.grid}>
        {staff.map((member) => (
          <Tap
            key={member.id}
            accessibilityLabel={verbatim(member.name) || '?'}
            onPress={() => onChoose(member)}
            style={[styles.tile, { borderRadius: radius.tile, backgroundColor: color.subtle }]}
          >
            <Avatar text={firstLetter(member.name, '?')} size={48} />
            <Txt v="smallBold" numberOfLines={1}>
              {verbatim(member.name)}
            </Txt>
            {member.locked ? (
              <StatusPill tone="danger" label="Locked" style={styles.pill} />
            ) : (
              <Txt v="tiny">{roleLabel(member.role)}</Txt>
            )}
          </Tap>
        ))}
      </ScrollView>
    </>
  );
}

/**
 * `flexGrow: 0` lets a short list take only the height it needs, and above 400 it scrolls. Three
 * tiles fit side by side from a width of 3 * 96 + 2 * 4 = 296; on less, they wrap to two.
 */
const styles = StyleSheet.create({
  loading: { alignItems: 'center', gap: 10, paddingVertical: 56 },
  panel: { gap: 12 },
  title: { textAlign: 'center' },
  names: { maxHeight: 400, flexGrow: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4 },
  tile: { width: 96, alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 6 },
  pill: { alignSelf: 'center' },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
});
