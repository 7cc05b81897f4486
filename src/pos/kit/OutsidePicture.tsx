import { type ReactNode, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { AppImage } from './AppImage';

type Props = { uri?: string | null; width: DimensionValue; height: number; alt?: string; children?: ReactNode };

/** A logo or a code from somebody else's server, shown whole. Its children stand in until it has come, which may be never. */
export function OutsidePicture({ uri, width, height, alt = '', children }: Props) {
  const [loaded, setLoaded] = useState<string>();
  const [failed, setFailed] = useState<string>();
  return (
    <View style={[styles.box, { width, height }]}>
      {(!uri || loaded !== uri) && children}
      {!!uri && failed !== uri && (
        <AppImage
          source={{ uri }}
          alt={alt}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => setLoaded(uri)}
          onError={() => setFailed(uri)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
