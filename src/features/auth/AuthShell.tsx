import { useRouter } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { usePick } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Radius } from '@/core/theme/tokens';
import { IconButton } from '@/kit/Button';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { raised } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { KorvantaFullLogo, KorvantaIconLogo } from '@/ui/brand/Logos';
import { Illustration } from '@/ui/illustrations/Illustration';
import type { IllustrationName } from '@/ui/illustrations/illustrationForIcon';

const TAGLINE = { id: 'Kelola toko dari genggaman', en: 'Run your shop from your phone' };
const LANGUAGES = [
  { key: 'id', label: 'ID' },
  { key: 'en', label: 'EN' },
] as const;

type Props = {
  title: string;
  subtitle?: string;
  illustration?: IllustrationName;
  /** Shows a back button instead of the small logo. */
  back?: boolean;
  /** What the page shows above its title. */
  hero?: 'illustration' | 'brand';
  children?: ReactNode;
  footer?: ReactNode;
};

/** A frame for pages before the sign-in: a picture or the logo at the top, and the content below. */
export function AuthShell({ title, subtitle, illustration = 'store', back, hero = 'illustration', children, footer }: Props) {
  const theme = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  // Make the picture smaller on a small phone, so that more of the form is visible.
  const isLowScreen = useWindowDimensions().height < 720;
  return (
    <Screen scroll={false} style={{ backgroundColor: theme.accentMuted, paddingTop: top }}>
      <ScrollView
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      >
        <View style={[styles.upper, !isLowScreen && styles.roomy]}>
          <TopBar back={back} brand={hero === 'illustration'} />
          <SlideIn from={-24} style={styles.picture}>
            {hero === 'brand' ? (
              <Brand small={isLowScreen} />
            ) : (
              <Illustration name={illustration} size={isLowScreen ? 120 : 220} blob={theme.backgroundElement} />
            )}
          </SlideIn>
        </View>
        <SlideIn
          from={48}
          style={[styles.panel, { backgroundColor: theme.background, paddingBottom: Math.max(bottom, 16) + 16 }]}
        >
          <View style={styles.heading}>
            <Txt v="display" accessibilityRole="header" style={styles.title}>
              {title}
            </Txt>
            {!!subtitle && <Txt v="muted">{subtitle}</Txt>}
          </View>
          <View style={styles.form}>{children}</View>
          {!!footer && <View style={styles.footer}>{footer}</View>}
        </SlideIn>
      </ScrollView>
    </Screen>
  );
}

function TopBar({ back, brand }: { back?: boolean; brand: boolean }) {
  const router = useRouter();
  const { locale, setLocale } = useLocaleStore();
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/login'));
  return (
    <View style={styles.topBar}>
      {back ? <IconButton icon="chevron-left" label="Back" onPress={goBack} /> : brand ? <BrandChip /> : <View />}
      <Segmented options={LANGUAGES} value={locale} onChange={setLocale} style={styles.languages} />
    </View>
  );
}

function BrandChip() {
  const ui = useUi();
  return (
    <View style={[styles.chip, raised(ui)]}>
      <KorvantaIconLogo size={22} />
      <Txt v="bodyBold">korvanta</Txt>
    </View>
  );
}

const Brand = ({ small }: { small: boolean }) => (
  <>
    <KorvantaFullLogo width={small ? 168 : 232} />
    <Txt v="muted" style={styles.tagline}>
      {usePick()(TAGLINE)}
    </Txt>
  </>
);

function SlideIn({ from, style, children }: { from: number; style: object; children: ReactNode }) {
  const reduceMotion = useReducedMotion();
  const [opacity] = useState(() => new Animated.Value(reduceMotion ? 1 : 0));
  const [translateY] = useState(() => new Animated.Value(reduceMotion ? 0 : from));
  useEffect(() => {
    Animated.parallel([
      Animated.timing(opacity, { toValue: 1, duration: 420, useNativeDriver: true }),
      Animated.spring(translateY, { toValue: 0, damping: 18, useNativeDriver: true }),
    ]).start();
  }, [opacity, translateY]);
  return <Animated.View style={[style, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  upper: { flexGrow: 1 },
  roomy: { minHeight: 280 },
  topBar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16, paddingTop: 12 },
  languages: { width: 108 },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 44, paddingHorizontal: 14, borderRadius: Radius.pill },
  picture: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  tagline: { marginTop: 12 },
  panel: {
    width: '100%',
    maxWidth: 520,
    alignSelf: 'center',
    gap: 20,
    paddingHorizontal: 20,
    paddingTop: 28,
    borderTopLeftRadius: Radius.sheet,
    borderTopRightRadius: Radius.sheet,
  },
  heading: { gap: 6 },
  title: { fontSize: 25, lineHeight: 32 },
  form: { gap: 16 },
  footer: { alignItems: 'center', gap: 4 },
});
