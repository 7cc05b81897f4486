import Feather from '@expo/vector-icons/Feather';
import Foundation from '@expo/vector-icons/Foundation';
import type { ComponentType, ReactElement } from 'react';
import { View } from 'react-native';
import { late } from '@/kit/late';

type GlyphSet = ComponentType<{ name: string; size: number; color: string }>;

/** Large sets, of which the till draws one or two glyphs each: they come when those are first drawn. */
const Ionicons = late(async () => (await import('@expo/vector-icons/Ionicons')).default as GlyphSet);
const Material = late(async () => (await import('@expo/vector-icons/MaterialCommunityIcons')).default as GlyphSet);

const ICONS: Record<string, [set: GlyphSet, glyph: string]> = {
  HomePos: [Foundation as GlyphSet, 'home'],
  Transaction: [Feather as GlyphSet, 'file-text'],
  CustomersPos: [Feather as GlyphSet, 'users'],
  Checkin: [Feather as GlyphSet, 'user-check'],
  Products: [Feather as GlyphSet, 'package'],
  KitchenDisplay: [Material, 'silverware-fork-knife'],
  FnbTables: [Material, 'table-furniture'],
  Setting: [Ionicons, 'settings-outline'],
  Notifications: [Feather as GlyphSet, 'bell'],
};
const OTHERS: [GlyphSet, string] = [Feather as GlyphSet, 'more-horizontal'];

export function routeIcon(name: string, color: string, size = 20): ReactElement {
  const [Glyphs, glyph] = ICONS[name] ?? OTHERS;
  // The house is drawn smaller than the rest.
  const drawn = name === 'HomePos' ? size + 2 : size;
  return (
    <View style={{ minWidth: drawn, height: drawn }}>
      <Glyphs name={glyph} size={drawn} color={color} />
    </View>
  );
}
