import '@/texts/themes';
import { type ComponentType, memo, useCallback, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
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

/** About so much of a card's height is its miniature. */
const PICTURE_SHARE = 0.75;

type Props<Id, Preset> = {
  id: Id;
  preset: Preset;
  Mockup: ComponentType<{ preset: Preset; context: MockContext }>;
  /** The miniature's width to its height. */
  aspect: number;
  /** Until it has one, the card only keeps its place: roughly, or with `exactPlace` as a whole card around a blank. */
  context?: MockContext;
  exactPlace?: boolean;
  onLayout?: ViewProps['onLayout'];
  locale: AppLocale;
  width: CardWidth;
  selected: boolean;
  badge?: string;
  onChange: (id: Id) => void;
  onPreview?: (id: Id) => void;
  previewAvailable?: boolean;
};

function Card<Id, Preset extends ThemePreset>(props: Props<Id, Preset>) {
  const { id, preset, Mockup, aspect, context, exactPlace, locale, onChange, onPreview, previewAvailable, ...card } = props;
  if (!context && !exactPlace) return <View style={{ width: card.width, aspectRatio: aspect * PICTURE_SHARE }} />;
  const name = t(locale, preset.nameKey);
  return (
    <ThemeOptionCard
      {...card}
      name={name}
      tagline={t(locale, preset.taglineKey)}
      onSelect={() => onChange(id)}
      mockup={context ? <Mockup preset={preset} context={context} /> : <View style={{ aspectRatio: aspect }} />}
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
