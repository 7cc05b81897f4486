import { useState } from 'react';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { currentPosition } from '@/platform/location';
import '@/texts/settings/shopProfile';
import { toCoordString } from './coordinates';

export function useCurrentLocation(locale: AppLocale) {
  const [locating, setLocating] = useState(false);

  async function locate() {
    setLocating(true);
    const position = await currentPosition().finally(() => setLocating(false));
    if (!position) throw new Error(t(locale, 'shopProfile.mapPermissionDenied'));
    return { latitude: toCoordString(position.latitude), longitude: toCoordString(position.longitude) };
  }

  return { locate, locating };
}
