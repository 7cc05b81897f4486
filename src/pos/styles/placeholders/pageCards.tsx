import type { ComponentProps } from 'react';
import { type BoxProps, VStack } from '@/pos/ui/Box';
import { Surface } from '../ops/components';
import { AfterAMoment } from './AfterAMoment';
import { boxLook, cardLook, Spread } from './bars';

/** The padding on all sides. `py` overrides it above and below. */
type Padded = { pad?: number };

export const PageCard = ({ pad = 5, ...props }: ComponentProps<typeof Surface> & Padded) => (
  <Surface {...cardLook()} px={pad} py={pad} {...props} />
);

export const insetLook = () => ({ ...boxLook('#F7F9FB', '#E2E8F0', '2xl'), flex: 1 });

/** A title with other content. On phones, the content is below the title. On wider screens, the content is at the right. */
export const Header = ({ isMobile, ...props }: BoxProps & { isMobile: boolean }) =>
  isMobile ? <VStack space={3} alignItems="flex-start" {...props} /> : <Spread space={4} {...props} />;

/** The placeholder of a page. It appears only if loading takes longer than a moment. */
export const Page = (props: BoxProps) => (
  <AfterAMoment>
    <VStack p={4} pb={10} space={4} {...props} />
  </AfterAMoment>
);
