import '@/texts/themes';
import { type ComponentType, memo, useCallback, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import type { MockContext, ThemePreset } from '../theme/records';
import type { CardWidth } from './ThemeGroup';
import { ThemeOptionCard } from './ThemeOptionCard';

/** An action that is the same from one drawing to the next, so that a caller's new function redraws no card. */
export function useSteady<Id>(action: (id: Id) => void) {
  const latest = useRef(action);
  useLayoutEffect(() => {
    latest.current = action;
  });
  return useCallback((id: Id) => latest.current(id), []);
}

type Props<Id, Preset> = {
  id: Id;
  preset: Preset;
  Mockup: ComponentType<{ preset: Preset; context: MockContext }>;
  /** Until it has a context, the card only keeps its place: about this wide for its height. */
  blankAspect: number;
  context?: MockContext;
  locale: AppLocale;
  width: CardWidth;
  selected: boolean;
  badge?: string;
  onChange: (id: Id) => void;
  onPreview?: (id: Id) => void;
  previewAvailable?: boolean;
};

function Card<Id, Preset extends ThemePreset>(props: Props<Id, Preset>) {
  const { id, preset, Mockup, blankAspect, context, locale, onChange, onPreview, previewAvailable, ...card } = props;
  if (!context) return <View style={{ width: card.width, aspectRatio: blankAspect }} />;
  const name = t(locale, preset.nameKey);
  return (
    <ThemeOptionCard
      {...card}
      name={name}
      tagline={t(locale, preset.taglineKey)}
      onSelect={() => onChange(id)}
      mockup={<Mockup preset={preset} context={context} />}
      preview={
        onPreview && {
          label: t(locale, 'shopProfile.theme.preview'),
          accessibilityLabel: t(locale, 'shopProfile.theme.previewA11y', { name }),
          disabled: !previewAvailable,
          onPress: () => onPreview(id),
        }
      }
    />
  );
}

/** The card of one theme, drawn again only when something of its own has changed. */
export const PresetCard = memo(Card) as typeof Card;
