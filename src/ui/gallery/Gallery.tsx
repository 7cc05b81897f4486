import { useLocalSearchParams, useRouter } from 'expo-router';
import { type ComponentType, lazy, Suspense } from 'react';
import { ScrollView, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

const SECTIONS: Record<string, ComponentType> = {
  kit: lazy(() => import('./KitSection')),
  sheets: lazy(() => import('./SheetSection')),
  tiles: lazy(() => import('./TileSection')),
  crud: lazy(() => import('./CrudSection')),
  fields: lazy(() => import('./FieldSection')),
  media: lazy(() => import('./MediaSection')),
  shelf: lazy(() => import('./ShelfSection')),
};

/** Shows examples of the shared components. Release builds do not contain this page. */
export default function Gallery() {
  const { color, space } = useUi();
  const router = useRouter();
  const { show = 'kit' } = useLocalSearchParams<{ show?: string }>();
  const Section = SECTIONS[show] ?? SECTIONS.kit;
  return (
    <View style={{ flex: 1, backgroundColor: color.page }}>
      <View style={{ flexDirection: 'row', gap: 16, padding: space.page }}>
        {Object.keys(SECTIONS).map((name) => (
          <Tap key={name} onPress={() => router.setParams({ show: name })}>
            <Txt v="smallBold" color={name === show ? color.accent : color.muted}>
              {name}
            </Txt>
          </Tap>
        ))}
      </View>
      <ScrollView contentContainerStyle={{ padding: space.page, gap: 12 }}>
        <Suspense fallback={null}>
          <Section />
        </Suspense>
      </ScrollView>
    </View>
  );
}
