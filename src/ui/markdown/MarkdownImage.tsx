/*
 * Shows a picture of a Markdown text, a button that asks before loading it, or only its
 * alternative text, depending on where the address points.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { appEnv } from '@/core/config/appEnv';
import { usePick } from '@/core/i18n/translate';
import { Tap } from '@/kit/Tap';
import { mediaUrl } from '@/lib/links/mediaUrl';
import type { MarkdownLooks } from './markdownLooks';

const OWN_FILES_URL = mediaUrl(appEnv.baseApiUrl, '-')?.slice(0, -1) ?? '';

/** Loads a picture from another host only after a tap, because the URL could send data of the shop to that host. */
export function MarkdownImage({ address, alt, looks }: { address: string; alt: string; looks: MarkdownLooks }) {
  const pick = usePick();
  // Holds the address, not just a yes, so the consent ends when this place in the text gets
  // another picture.
  const [allowedAddress, setAllowedAddress] = useState<string>();
  const host = /^https?:\/\/(?:[^/\\?#]*@)?([^/\\?#]+)/i.exec(address)?.[1];
  if (!host) return <Text style={looks.body}>{alt}</Text>;
  if (allowedAddress === address || address.startsWith(OWN_FILES_URL))
    return <Image source={{ uri: address }} accessibilityLabel={alt} resizeMode="contain" style={looks.image} />;
  return (
    <Tap onPress={() => setAllowedAddress(address)} style={[looks.codeBlock, styles.ask]}>
      {!!alt && <Text style={looks.blockCode}>{alt}</Text>}
      <Text style={looks.blockCode}>{pick({ id: `Tampilkan gambar dari ${host}`, en: `Show picture from ${host}` })}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({ ask: { minHeight: 44, justifyContent: 'center' } });
