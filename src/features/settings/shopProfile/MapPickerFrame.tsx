import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { FieldError } from '@/ui/tiles/FormTile';
import { Wrap } from '@/ui/Wrap';
import '@/texts/settings/shopProfile';

const MAP_HEIGHT = 220;

type Props = {
  locale: AppLocale;
  latitude: string;
  longitude: string;
  hasPin: boolean;
  locating: boolean;
  error: string;
  onLocate: () => void;
  onRecenter: () => void;
  children: ReactNode;
};

export function MapPickerFrame({ locale, latitude, longitude, hasPin, locating, error, onLocate, onRecenter, children }: Props) {
  const { color, radius } = useUi();
  return (
    <View style={styles.frame}>
      <View style={[styles.map, { borderRadius: radius.tile, borderColor: color.track, backgroundColor: color.subtle }]}>
        {children}
      </View>
      <Wrap>
        <View style={styles.chip}>
          <Icon name="map-pin" size={15} color={hasPin ? color.accent : color.muted} />
          <Txt v={hasPin ? 'smallBold' : 'small'} numberOfLines={1} style={styles.place}>
            {hasPin ? `${latitude}, ${longitude}` : t(locale, 'shopProfile.mapNoPin')}
          </Txt>
        </View>
        <IconButton
          icon="crosshair"
          variant="soft"
          size={40}
          label={t(locale, 'shopProfile.mapRecenter')}
          disabled={!hasPin}
          onPress={onRecenter}
        />
        <Button
          size="sm"
          variant="soft"
          icon="crosshair"
          label={t(locale, locating ? 'shopProfile.mapLocating' : 'shopProfile.mapLocateMe')}
          loading={locating}
          onPress={onLocate}
          style={styles.locate}
        />
      </Wrap>
      <FieldError message={error} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { gap: 8 },
  map: { height: MAP_HEIGHT, borderWidth: 1, overflow: 'hidden' },

  chip: { flexGrow: 100, flexBasis: 190, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 6 },
  place: { flexShrink: 1 },
  locate: { height: 40, flexGrow: 1 },
});
