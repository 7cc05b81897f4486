import { StyleSheet } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { useInsetLook } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';

type Props = { name: string; code?: string | null; note: string; selected: boolean; onPress: () => void };

export function OfferCard({ name, code, note, selected, onPress }: Props) {
  const { color } = useUi();
  const insetStyle = useInsetLook();
  return (
    <Tap
      accessibilityRole="radio"
      accessibilityLabel={name}
      aria-checked={selected}
      onPress={onPress}
      style={[insetStyle, styles.card, selected && { backgroundColor: color.primarySoft, borderColor: color.accent }]}
    >
      <Txt v="bodyBold" numberOfLines={2}>
        {name}
      </Txt>
      <Wrap>
        {!!code && <StatusPill tone="primary" label={code} />}
        <Txt v="small">{note}</Txt>
      </Wrap>
    </Tap>
  );
}

const styles = StyleSheet.create({ card: { gap: 4, padding: 12, borderWidth: 1.5, borderColor: 'transparent' } });
