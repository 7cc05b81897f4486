import Feather from '@expo/vector-icons/Feather';
import Foundation from '@expo/vector-icons/Foundation';
import type { ComponentType, ReactElement } from 'react';
import { View } from 'react-native';
import { late } from '@/kit/late';
import { OutlinedIcon } from '@/pos/kit/OutlinedIcon';

type GlyphSet = ComponentType<{ name: string; size: number; color: string }>;

/** This icon set is loaded when it is first shown, because it is large and the till uses only one of its icons. */
const Ionicons = late(async () => (await import('@expo/vector-icons/Ionicons')).default as GlyphSet);

const ICONS: Record<string, [set: GlyphSet, glyph: string]> = {
  HomePos: [Foundation as GlyphSet, 'home'],
  Transaction: [Feather as GlyphSet, 'file-text'],
  CustomersPos: [Feather as GlyphSet, 'users'],
  Checkin: [Feather as GlyphSet, 'user-check'],
  Products: [Feather as GlyphSet, 'package'],
  KitchenDisplay: [OutlinedIcon, 'silverware-fork-knife'],
  FnbTables: [OutlinedIcon, 'table-furniture'],
  Setting: [Ionicons, 'settings-outline'],
  Notifications: [Feather as GlyphSet, 'bell'],
};
const MORE_ICON: [GlyphSet, string] = [Feather as GlyphSet, 'more-horizontal'];

export function routeIcon(name: string, color: string, size = 20): ReactElement {
  const [Glyphs, glyph] = ICONS[name] ?? MORE_ICON;
  // Foundation's house icon looks smaller than the icons of the other sets.
  const drawnSize = name === 'HomePos' ? size + 2 : size;
  return (
    <View style={{ minWidth: drawnSize, height: drawnSize, alignItems: 'center' }}>
      <Glyphs name={glyph} size={drawnSize} color={color} />
    </View>
  );
}
