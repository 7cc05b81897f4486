/*
 * Shows a member's photo, or an avatar with initials if there is no photo or it fails to load.
 */
import { useState } from 'react';
import { Avatar } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { initialsOf } from '@/lib/text/initials';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';
import type { Member } from './checkinCalls';

export function Photo({ member: { photo_url, fullname }, size = 72 }: { member: Member; size?: number }) {
  const { color, radius } = useUi();
  // Holds the URL that failed, not a flag, so a different `photo_url` is tried again.
  const [broken, setBroken] = useState<string>();
  if (!photo_url || broken === photo_url)
    return <Avatar text={initialsOf(fullname) || '?'} size={size} color={color.primarySoft} textColor={color.accent} />;
  // The corner radius is capped at half the size, 20 for a size of 40.
  return (
    <AppImage
      source={{ uri: photo_url }}
      alt={verbatim(fullname) || 'photo'}
      onError={() => setBroken(photo_url)}
      style={{ width: size, height: size, borderRadius: Math.min(radius.icon + 4, size / 2) }}
    />
  );
}
