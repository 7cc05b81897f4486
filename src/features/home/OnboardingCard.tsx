/*
 * Draws the onboarding checklist as a card: a heading with the count and a hide button, a progress
 * bar, and one row per step. The card keeps no state of its own; the checklist comes in as a prop,
 * and the first unfinished step is worked out on every render. That step gets a tinted row with a
 * start button, while the others become plain tappable rows. Hiding goes through the mutation in
 * onboardingApi, which changes the cached checklist before the server answers, and a failure is
 * reported as a toast.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { type Pair, t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { useToast } from '@/ui/toast/ToastProvider';
import { isStepDone, type OnboardingChecklist, type OnboardingStep, useSetOnboardingDismissedMutation } from './onboardingApi';
import { toMobileOnboardingRoute } from './onboardingRoutes';
import '@/texts/home/onboarding';

const START_LABEL: Pair = { id: 'Mulai', en: 'Start' };

export function OnboardingCard({ checklist, locale }: { checklist: OnboardingChecklist; locale: AppLocale }) {
  const theme = useTheme();
  const ui = useUi();
  const toast = useToast();
  const { mutateAsync: setDismissed, isPending } = useSetOnboardingDismissedMutation();
  const { steps } = checklist;
  // `||` rather than `??`, because an unusable total has already been turned into 0, and then the
  // number of steps has to serve.
  const total = checklist.total || steps.length;
  // The server's count and total are read independently, so the count is capped. With done_count 7
  // and total 6, this gives 6 and the bar stops at 100%.
  const done = Math.min(checklist.done_count, total);
  // Undefined once every step is done, and then no row is highlighted. The rows are compared with
  // this object by identity, so it must come from the same `steps` array.
  const nextStep = steps.find((step) => !isStepDone(step));
  // Do not pass `onError`: the card disappears before the response arrives, and `onError` would then not be called.
  const hide = () => setDismissed(true).catch(() => toast.error(t(locale, 'onboarding.hideFailed')));

  return (
    <FadeInContent style={[raised(ui), styles.card, { borderRadius: ui.radius.card }]}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Txt v="heading">{t(locale, 'onboarding.title')}</Txt>
          <Txt v="small" numberOfLines={1}>
            {t(locale, 'onboarding.progress', { done, total })}
          </Txt>
        </View>
        <Button variant="ghost" size="sm" label={t(locale, 'onboarding.hide')} disabled={isPending} onPress={hide} />
      </View>
      <View
        role="progressbar"
        aria-valuemin={0}
        aria-valuemax={total}
        aria-valuenow={done}
        style={[styles.track, { backgroundColor: theme.accentMuted }]}
      >
        <View style={[styles.track, { backgroundColor: theme.accent, width: `${Math.round((done / total) * 100)}%` }]} />
      </View>
      <View>
        {steps.map((step, i) => (
          <StepRow key={step.key} step={step} locale={locale} isNext={step === nextStep} divided={i > 0 && step !== nextStep} />
        ))}
      </View>
    </FadeInContent>
  );
}

/**
 * The card never sets `isNext` and `divided` together: the tinted row stands out by its background
 * and takes no line above it.
 */
type RowProps = { step: OnboardingStep; locale: AppLocale; isNext: boolean; divided: boolean };

function StepRow({ step, locale, isNext, divided }: RowProps) {
  const theme = useTheme();
  const { radius } = useUi();
  const router = useRouter();
  const done = isStepDone(step);
  // The step's `href` is a web path, so it must be translated to a path of the app before the
  // push.
  const open = () => router.push(toMobileOnboardingRoute(step));
  // Prefer the app's own texts for known steps.
  const label = t(locale, `onboarding.step.${step.key}.label`) || step.label || step.key;
  // Unlike the label, this has no last resort: if both texts are empty, the row shows the label
  // alone.
  const description = t(locale, `onboarding.step.${step.key}.description`) || step.description;
  // Only matters for an unfinished step, because a finished one uses the success colour for its
  // icon.
  const openTint = isNext ? theme.accent : theme.textSecondary;
  const rowStyle = [
    styles.step,
    isNext && { backgroundColor: theme.accentMuted, borderRadius: radius.tile },
    divided && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: theme.divider },
  ];
  const content = (
    <>
      <Icon name={done ? 'check-circle' : 'circle'} size={22} color={done ? theme.success : openTint} />
      <View style={styles.texts}>
        <Txt v="smallBold" color={done ? theme.textSecondary : undefined} style={done && styles.struck}>
          {label}
        </Txt>
        {!done && !!description && (
          <Txt v="small" numberOfLines={2}>
            {description}
          </Txt>
        )}
      </View>
    </>
  );
  // The highlighted row is a plain View, so only its button opens the step. In the other rows the
  // whole row is the touch target.
  if (isNext)
    return (
      <View style={rowStyle}>
        {content}
        <Button size="sm" label={START_LABEL[locale]} onPress={open} style={styles.start} />
      </View>
    );
  return (
    <Tap onPress={open} accessibilityState={{ checked: done }} style={rowStyle}>
      {content}
      <Icon name="chevron-right" size={18} color={theme.textMuted} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden' },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 8, paddingVertical: 10 },
  struck: { textDecorationLine: 'line-through' },
  start: { borderRadius: 18 },
});
