/*
 * Draws a fixed set of navigation cards followed by a numbered guide. Nothing is loaded here: the
 * constant CARDS becomes one section card per entry and one pressable row per link, and STEPS
 * becomes the guide below them. A press on a row pushes its route, so the wording, the order and
 * the destinations are all changed in the two constants.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/kit/Badges';
import type { GlyphName } from '@/kit/icons/Glyph';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Note } from '../CardContent';

/**
 * Each row is a tuple of label, route and hint, read by position. All three are strings, so the
 * type checker does not notice if two of them are swapped.
 */
type LinkCard = { title: string; subtitle: string; icon: GlyphName; rows: [label: string, route: string, hint: string][] };

/**
 * The arrays are drawn in this order. A title must be unique among the cards and a route unique
 * within its card, because they serve as React keys. The same route may appear in two cards, as
 * /shop-links does, since each card has its own list of keys.
 */
const CARDS: LinkCard[] = [
  {
    title: 'Content & Storefront',
    subtitle: 'Build the pages and content merchants can promote outside Korvanta.',
    icon: 'shopping-bag',
    rows: [
      ['Banner', '/banner', 'Storefront hero promotions and campaign visuals.'],
      ['Blogs', '/blogs', 'Long-form social and search-friendly campaign content.'],
      ['Blog Categories', '/blog-categories', 'Group content themes for repeat campaigns.'],
      ['FAQs', '/faqs', 'Answer buying questions before customers chat.'],
      ['Shop Links', '/shop-links', 'Link-in-bio style destinations for social traffic.'],
      ['Shop Catalogs', '/shop-catalogs', 'Shareable catalog destinations and references.'],
    ],
  },
  {
    title: 'Offers & Incentives',
    subtitle: 'Create the offers that give customers a reason to click or buy.',
    icon: 'tag',
    rows: [
      ['Coupons', '/coupons', 'Promo codes for campaigns, referrals, and retention.'],
      ['Flash Sales', '/flash-sales', 'Urgency-driven promos with a short time window.'],
      ['Point Rewards', '/point-rewards', 'Reward repeat customers after the first conversion.'],
      ['Challenge Rewards', '/challenge-rewards', 'Create gamified return-purchase loops.'],
      ['Member Levels', '/memberships', 'Build premium or loyalty-led recurring offers.'],
    ],
  },
  {
    title: 'Measure & Next Up',
    subtitle: 'Use current reports now, then create tracked campaigns and links from this screen.',
    icon: 'bar-chart-2',
    rows: [
      ['Promotion Report', '/promotions', 'Current promo performance report in the mobile dashboard.'],
      ['Shop Links', '/shop-links', 'Use as campaign destinations while tracked links grow.'],
      ['Shop Catalogs', '/shop-catalogs', 'Share campaign landing references and collections.'],
    ],
  },
];

/**
 * The text of a step is its React key, so no two steps may be equal. The number shown comes from
 * the position: the first entry has index 0 and shows 1.
 */
const STEPS = [
  'Create the offer in Banner, Coupons, or Flash Sales.',
  'Create a tracked campaign and generate a share link from this screen.',
  'Send customers to Shop Links or Shop Catalogs from social posts.',
  'Review uplift in Promotion Report and tracked-link clicks together.',
];

/** The bottom of the promotion page: links to related pages and a guide for beginners. */
export function LinkCards() {
  const router = useRouter();
  // The icon is taken out of the card and given to each of its rows, so the section card itself
  // receives only the title and the subtitle through head.
  return (
    <>
      {CARDS.map(({ icon, rows, ...head }) => (
        <SectionCard key={head.title} {...head}>
          <View>
            {rows.map(([label, route, hint]) => (
              <ListRow
                key={route}
                boxed={false}
                icon={icon}
                title={label}
                subtitle={<Note lines={2}>{hint}</Note>}
                onPress={() => router.push(route)}
              />
            ))}
          </View>
        </SectionCard>
      ))}
      <SectionCard title="Suggested first workflow" subtitle="Start practical, then layer AI and automation later.">
        {STEPS.map((step, i) => (
          <View key={step} style={styles.step}>
            <Avatar text={String(i + 1)} size={32} style={styles.number} />
            <Txt style={styles.words}>{step}</Txt>
          </View>
        ))}
      </SectionCard>
    </>
  );
}

/**
 * The radius of 16 is half of the avatar size of 32, which makes the number a circle. Without flex
 * on the words, a long step would not wrap in the space beside the number.
 */
const styles = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  number: { borderRadius: 16 },
  words: { flex: 1 },
});
