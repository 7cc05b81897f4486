import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Motion } from '@/core/theme/tokens';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { nativeDriver } from '@/platform/views/nativeDriver';

/** The steps of a response, such as tool calls. The list is closed at first. */
export function ReasoningPanel({ items = [] }: { items?: string[] }) {
  const theme = useTheme();
  const [expanded, setExpanded] = useState(false);
  const steps = items.filter(Boolean);
  if (steps.length === 0) return null;
  return (
    <View style={[styles.panel, { borderColor: theme.accentSoft, backgroundColor: theme.backgroundElement }]}>
      <Tap accessibilityState={{ expanded }} onPress={() => setExpanded(!expanded)} style={styles.header}>
        <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={18} color={theme.accent} />
        <Txt v="smallBold" color={theme.accent} style={styles.title}>
          {expanded ? 'Hide reasoning' : 'Show reasoning'}
        </Txt>
        <Txt v="small">{steps.length === 1 ? '1 step' : `${steps.length} steps`}</Txt>
      </Tap>
      {expanded && <Steps steps={steps} />}
    </View>
  );
}

function Steps({ steps }: { steps: string[] }) {
  const theme = useTheme();
  const reduceMotion = useReducedMotion();
  const [opacity] = useState(() => new Animated.Value(reduceMotion ? 1 : 0));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: Motion.fast, useNativeDriver: nativeDriver }).start();
  }, [opacity]);
  return (
    <Animated.View style={[styles.steps, { opacity, borderTopColor: theme.cardBorder }]}>
      {steps.map((step) => (
        <View key={step} style={styles.step}>
          <View style={[styles.dot, { backgroundColor: theme.accent }]} />
          <Txt v="small" style={styles.text}>
            {step}
          </Txt>
        </View>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { marginTop: 10, borderRadius: 16, borderWidth: 1, overflow: 'hidden' },
  header: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10 },
  title: { flexGrow: 1 },
  steps: { borderTopWidth: 1, padding: 10, gap: 6 },
  step: { flexDirection: 'row', gap: 8 },
  dot: { width: 6, height: 6, borderRadius: 3, marginTop: 6 },
  text: { flexShrink: 1 },
});
