import { type ComponentProps, type ReactNode, use } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/kit/Button';
import { useBroughtIntoSight } from '@/kit/marks';
import { OnSurfaceContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { STOREFRONT_HOST } from '@/lib/links/addresses';
import { groupedThousands } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { CrudTextField } from '@/ui/fields/CrudField';
import { Inset } from '@/ui/tiles/Inset';

/** Small components that the marketing sections and sheets share. */

const SAMPLE_TARGET = `https://tokomu.${STOREFRONT_HOST}/promo`;

/** Formats a count in the same way in both languages, such as "1.234". An empty value is 0. */
export const countText = (value: unknown): string => groupedThousands(num(value));

export const columnStyle: ViewStyle = { gap: 8 };

export const SmallButton = (props: ComponentProps<typeof Button>) => (
  <Button size="sm" variant={use(OnSurfaceContext) ? 'soft' : 'surface'} {...props} />
);

export const TitleLine = ({ title, lines = 2, children }: { title: string; lines?: number; children?: ReactNode }) => (
  <View style={styles.line}>
    <Txt v="bodyBold" numberOfLines={lines} style={styles.title}>
      {title}
    </Txt>
    {children}
  </View>
);

export const Note = ({ lines, children }: { lines?: number; children?: string | null }) =>
  children ? (
    <Txt v="small" numberOfLines={lines}>
      {children}
    </Txt>
  ) : null;

export const LabelledValue = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View style={styles.fact}>
    <Txt v="label">{label}</Txt>
    {children && typeof children !== 'string' ? children : <Txt selectable>{children || '-'}</Txt>}
  </View>
);

export const LabelledBox = ({ label, text }: { label: string; text?: string | null }) => (
  <LabelledValue label={label}>
    <Inset>
      <Txt selectable>{text || '-'}</Txt>
    </Inset>
  </LabelledValue>
);

export const AddressBox = ({ label, lines, url }: { label?: string; lines?: number; url: string }) => (
  <Inset style={styles.fact}>
    {!!label && <Txt v="label">{label}</Txt>}
    <Txt v="small" selectable numberOfLines={lines}>
      {url}
    </Txt>
  </Inset>
);

/** Scrolls its children into view when they appear, because they may be far down in a long sheet. */
export const ScrolledIntoView = ({ children }: { children: ReactNode }) => (
  <View ref={useBroughtIntoSight(true, 16)} collapsable={false} style={columnStyle}>
    {children}
  </View>
);

type FieldProps = ComponentProps<typeof CrudTextField>;

/** A field for URLs, ids and tags, without autocorrect and automatic capitals. */
export const PlainField = (props: FieldProps) => <CrudTextField autoCapitalize="none" autoCorrect={false} {...props} />;

export const TargetField = (props: FieldProps) => (
  <PlainField label="Target URL" placeholder={SAMPLE_TARGET} keyboardType="url" {...props} />
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  fact: { gap: 6 },
});
