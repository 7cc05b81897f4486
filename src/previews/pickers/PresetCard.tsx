import '@/texts/themes';
import { type ComponentType, memo, useCallback } from 'react';
import { View, type ViewProps } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useLatest } from '@/kit/hooks/useLatest';
import type { AppLocale } from '@/lib/texts';
import type { MockContext, ThemePreset } from '../theme/records';
import type { CardWidth } from './ThemeGroup';
import { ThemeOptionCard } from './ThemeOptionCard';

/** Returns the same function at each render, because a new function would re-render the cards. */
export function useStableCallback<Id>(action: (id: Id) => void) {
  const latest = useLatest(action);
  return useCallback((id: Id) => latest.current(id), [latest]);
}

/** The preview takes about this share of the height of a card. */
const PICTURE_SHARE = 0.75;

type Props<Id, Preset> = {
  id: Id;
  preset: Preset;
  Mockup: ComponentType<{ preset: Preset; context: MockContext }>;
  /** The width of the preview divided by its height. */
  aspect: number;
  /** Without a context, the card only reserves its space. Set `exactHeight` if this space must have exactly the final height. */
  context?: MockContext;
  exactHeight?: boolean;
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
  const { id, preset, Mockup, aspect, context, exactHeight, locale, onChange, onPreview, previewAvailable, ...card } = props;
  if (!context && !exactHeight) return <View style={{ width: card.width, aspectRatio: aspect * PICTURE_SHARE }} />;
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

export const PresetCard = memo(Card) as typeof Card;
