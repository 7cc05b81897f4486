import { useCallback, useEffect, useRef, useState } from 'react';
import { t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import type { AppLocale } from '@/lib/texts';
import { WebFrame, type WebFrameHandle } from '@/platform/views/WebFrame';
import { failureText } from '@/ui/crud/useCrudSubmit';
import '@/texts/settings/shopProfile';
import { coordKey, parseCoord, readPinChange, toCoordString } from './coordinates';
import { MapPickerFrame } from './MapPickerFrame';
import { buildMapPageHtml } from './mapPage';
import { useCurrentLocation } from './useCurrentLocation';

type Props = { locale: AppLocale; latitude: string; longitude: string; onChange: (latitude: string, longitude: string) => void };

/** The location of the shop on a map. The user can press the map, drag the pin, or use the phone's location. */
export function ShopLocationMap({ locale, latitude, longitude, onChange }: Props) {
  const lat = parseCoord(latitude);
  const lng = parseCoord(longitude);
  const key = coordKey(lat, lng);
  const { accent } = useTheme();
  const [start] = useState(() => ({ key, html: buildMapPageHtml(lat, lng, accent) }));
  const [error, setError] = useState('');
  const { locate, locating } = useCurrentLocation(locale);
  const page = useRef<WebFrameHandle>(null);
  /** The point that the map already shows. A point that came from the map is not sent back to it. */
  const shownKey = useRef(key);

  const showPin = useCallback((lat: number | undefined, lng: number | undefined, { recenter = true } = {}) => {
    shownKey.current = coordKey(lat, lng);
    page.current?.sendCommand({
      script: `window.__setPin(${lat}, ${lng}, ${recenter})`,
      message: { type: 'setPin', lat, lng, recenter },
    });
  }, []);

  useEffect(() => {
    if (key && key !== shownKey.current) showPin(lat, lng, { recenter: false });
  }, [key, lat, lng, showPin]);

  function handleMessage(text: string) {
    const point = readPinChange(text);
    if (!point) return;
    shownKey.current = coordKey(point.lat, point.lng);
    onChange(toCoordString(point.lat), toCoordString(point.lng));
  }

  async function locateMe() {
    setError('');
    const keyBefore = shownKey.current;
    try {
      const position = await locate();
      // Keep a pin that the user has placed in the meantime.
      if (shownKey.current !== keyBefore) return;
      showPin(parseCoord(position.latitude), parseCoord(position.longitude));
      onChange(position.latitude, position.longitude);
    } catch (failure) {
      setError(failureText(failure, t(locale, 'shopProfile.mapLocateError')));
    }
  }

  return (
    <MapPickerFrame
      locale={locale}
      latitude={latitude}
      longitude={longitude}
      hasPin={!!key}
      locating={locating}
      error={error}
      onLocate={locateMe}
      onRecenter={() => page.current?.sendCommand({ script: 'window.__recenter()', message: { type: 'recenter' } })}
    >
      <WebFrame
        ref={page}
        html={start.html}
        title={t(locale, 'shopProfile.mapTitle')}
        // On a slow connection, the phone may find its location before the map has loaded.
        onLoad={() => key && key !== start.key && showPin(lat, lng)}
        onMessage={handleMessage}
      />
    </MapPickerFrame>
  );
}
