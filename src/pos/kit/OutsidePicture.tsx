import { type ReactNode, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { AppImage } from './AppImage';

type Props = { uri?: string | null; width: DimensionValue; height: number; alt?: string; children?: ReactNode };

/** A picture from another server. Its children are shown until the picture has loaded, or if it cannot be loaded. */
export function OutsidePicture({ uri, width, height, alt = '', children }: Props) {
  const [loadedUri, setLoadedUri] = useState<string>();
  const [failedUri, setFailedUri] = useState<string>();
  return (
    <View style={[styles.box, { width, height }]}>
      {(!uri || loadedUri !== uri) && children}
      {!!uri && failedUri !== uri && (
        <AppImage
          source={{ uri }}
          alt={alt}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => setLoadedUri(uri)}
          onError={() => setFailedUri(uri)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
