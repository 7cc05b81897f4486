import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { useKept } from '@/kit/hooks/useKept';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type ButtonProps = { label: string; onPress: () => void };

export const AuthPrimaryButton = (props: ButtonProps & { loading?: boolean; disabled?: boolean }) => (
  <Button size="lg" block {...props} />
);

export const AuthSecondaryButton = (props: ButtonProps & { icon: string }) => <Button variant="soft" block {...props} />;

type NoticeTone = 'danger' | 'success' | 'info';

export function AuthNotice({ tone = 'danger', children }: { tone?: NoticeTone; children: string }) {
  const theme = useTheme();
  const { fill, textColor, icon } = {
    danger: { fill: theme.dangerSoft, textColor: theme.dangerInk, icon: 'error-outline' },
    success: { fill: theme.successSoft, textColor: theme.successInk, icon: 'check-circle' },
    info: { fill: theme.accentMuted, textColor: theme.accentStrong, icon: 'info-outline' },
  }[tone];
  return (
    <View accessibilityRole="alert" accessibilityLiveRegion="polite" style={[styles.notice, { backgroundColor: fill }]}>
      <Icon name={icon} size={18} color={textColor} style={styles.noticeIcon} />
      <Txt v="small" color={textColor} style={styles.noticeText}>
        {children}
      </Txt>
    </View>
  );
}

type OutcomeProps = { tone?: NoticeTone; busy: boolean; children: string | false | null | undefined };

export function AuthOutcome({ tone, busy, children }: OutcomeProps) {
  const lastMessage = useKept(children, !!children);
  if (children) return <AuthNotice tone={tone}>{children}</AuthNotice>;
  // During the next try, keep the space of the old message. If the button moved up, a second tap could hit a link below.
  return (
    busy &&
    !!lastMessage && (
      <View aria-hidden style={styles.unseen}>
        <AuthNotice>{lastMessage}</AuthNotice>
      </View>
    )
  );
}

export const AuthLink = ({ label, quiet, ...action }: ButtonProps & { quiet?: boolean; disabled?: boolean }) => {
  const theme = useTheme();
  return (
    <Tap {...action} accessibilityRole="link" hitSlop={8} style={styles.link}>
      <Txt v={quiet ? 'small' : 'smallBold'} color={quiet ? theme.textSecondary : theme.accent}>
        {label}
      </Txt>
    </Tap>
  );
};

/** A question with a link, such as "No account yet? Sign up". The whole line can be pressed. */
export const AuthQuestion = ({ question, label, onPress }: ButtonProps & { question: string }) => {
  const theme = useTheme();
  return (
    <Tap onPress={onPress} accessibilityRole="link" hitSlop={8} style={[styles.link, styles.question]}>
      <Txt v="small" color={theme.textSecondary}>
        {question}
      </Txt>
      <Txt v="smallBold" color={theme.accent}>
        {label}
      </Txt>
    </Tap>
  );
};

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', gap: 10, paddingHorizontal: 14, paddingVertical: 12, borderRadius: 16 },
  noticeIcon: { lineHeight: 18 },
  noticeText: { flex: 1 },
  unseen: { opacity: 0 },
  link: { minHeight: 36, justifyContent: 'center' },
  question: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
