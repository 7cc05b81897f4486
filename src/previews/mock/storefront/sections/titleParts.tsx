import type { MockProps } from '../../../theme/records';
import { INTER, Label, type Lettering } from '../../elements';
import { styles } from '../../styles';
import { pageAccent } from '../../tones';

type TitleProps = Pick<MockProps, 'm' | 'ctx'>;

export const Title = ({ m, ctx, color = m.text, ...lettering }: TitleProps & Lettering) => (
  <Label font={m.headingFont} color={color} {...lettering}>
    {ctx.labels.section}
  </Label>
);

export const SeeAll = ({
  m,
  main,
  ctx,
  arrow,
  color = pageAccent(m, main),
  style,
  ...lettering
}: MockProps & Lettering & { arrow?: boolean }) => (
  <Label font={m.bodyFont} color={color} style={[styles.shrink, style]} {...lettering}>
    {arrow ? `${ctx.labels.seeAll} →` : ctx.labels.seeAll}
  </Label>
);

/** The number of products in the section. */
export const Count = ({ m, ...lettering }: Pick<MockProps, 'm'> & Omit<Lettering, 'color'>) => (
  <Label font={m.bodyFont} color={m.textMuted} {...lettering}>
    24
  </Label>
);

/** The small text above a title. */
export const Kicker = ({ ctx, color, spacing }: Pick<MockProps, 'ctx'> & { color: string; spacing: number }) => (
  <Label family={INTER} size={4.6} spacing={spacing} color={color} upper>
    {ctx.labels.kicker}
  </Label>
);
