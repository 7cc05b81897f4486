/*
 * Shows a button that sends an e-mail again, and locks it while a request runs or a cooldown is
 * left. A press goes through `run` to `onResend`, and the reply is reduced to one boolean, which
 * restarts the cooldown on success and is then passed to `onResent`. `useCooldown` keeps two times
 * and derives the seconds from them at each render.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import type { AuthReply } from '@/core/session/authCalls';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import '@/texts/auth/recovery';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';

const COOLDOWN = 60_000;

export type ResendProps = {
  onResend: () => Promise<AuthReply>;
  /** Called after each try. `sent` is false if the try failed. */
  onResent: (sent: boolean) => void;
};

/** A button that sends the e-mail again. At first, and after each success, the user must wait a minute. */
export function ResendRow({ onResend, onResent }: ResendProps) {
  const t = useT();
  const theme = useTheme();
  const { tabular } = useUi();
  const { busy, run } = useOneAtATime();
  const { seconds, startAgain } = useCooldown();

  const resend = () =>
    run(async () => {
      // A rejected promise and a reply with `status` false both count as not sent. The rejection
      // is handled here, so `onResent` is still called after a lost connection.
      const sent = await onResend().then(
        (response) => response.status !== false,
        () => false,
      );
      // After a failed try the cooldown stays at zero, so the user can try again at once.
      if (sent) startAgain();
      onResent(sent);
    });

  const isWaiting = busy || seconds > 0;
  const color = isWaiting ? theme.textMuted : theme.accent;
  const countdownLabel = seconds > 0 ? t('recovery.resendIn', { s: seconds }) : t('recovery.resend');
  const label = busy ? t('recovery.resending') : countdownLabel;
  return (
    <Tap onPress={resend} disabled={isWaiting} accessibilityLabel={label} hitSlop={6} style={styles.row}>
      <Icon name="refresh-cw" size={18} color={color} />
      <Txt v="smallBold" color={color} style={tabular}>
        {label}
      </Txt>
    </Tap>
  );
}

/** Compares times instead of counting seconds, because timers stop while the user is in the e-mail app. */
function useCooldown() {
  const [now, setNow] = useState(() => performance.now());
  // Starts equal to `now`, so the first render shows the full 60 seconds.
  const [startedAt, setStartedAt] = useState(now);
  // Rounds up, so 0 appears only when the minute is over: after 59,200 ms the result is 1. A late
  // tick at 75,000 ms would give -15, which `Math.max` turns into 0.
  const seconds = Math.max(0, Math.ceil((COOLDOWN - (now - startedAt)) / 1000));
  const isCounting = seconds > 0;
  // Depends on `isCounting` and not on the seconds, so one interval serves the whole countdown and
  // is cleared at zero or on unmount.
  useEffect(() => {
    if (!isCounting) return;
    const timer = setInterval(() => setNow(performance.now()), 1000);
    return () => clearInterval(timer);
  }, [isCounting]);

  function startAgain() {
    const start = performance.now();
    // Both times must change together. With an older `now` the difference would be negative, and
    // the label would show more than 60 seconds.
    setNow(start);
    setStartedAt(start);
  }

  return { seconds, startAgain };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
});
