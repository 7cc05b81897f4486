/*
 * Lists questions with answers that unfold, and lets the user search them. Typing changes only
 * `typed`; submitting copies it to `search`, which forms the filter given to `usePublicList`. The
 * rows that come back are drawn in one card, with at most one question text open at a time. A
 * spinner, a failure notice or an empty state covers the other cases.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';
import { SearchField } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { verbatim } from '@/pos/language/current';
import { LoadFailure, ShopperPage } from '../ShopperPage';
import { allFaqs } from '../shopperCalls';
import { usePublicList } from '../useShopperList';

type Faq = { question: string; answer?: string | null };

export function FaqPage() {
  const { color } = useUi();
  const [typed, setTyped] = useState('');
  // The submitted text, kept apart from `typed` so that the filter does not change with each key.
  // Submitting the same text again would leave this state as it is, so the search field calls
  // `load` in that case.
  const [search, setSearch] = useState('');
  // Holds the question's text, not its index, so the same question stays open when a new result
  // moves it. Two entries with identical questions open and close together.
  const [openQuestion, setOpenQuestion] = useState<string>();
  // An empty `search` is passed on as it is, without a filter. Otherwise the text is wrapped in
  // `%` wildcards and then encoded: `pay` gives `question|answer:ilike=%25pay%25`.
  const faqs = usePublicList<Faq>(allFaqs, search && `question|answer:ilike=${encodeURIComponent(`%${search}%`)}`);

  function changeText(text: string) {
    setTyped(text);
    // Emptying the field removes the filter at once, without a submit.
    if (!text) setSearch('');
  }

  return (
    <ShopperPage title="FAQ" maxWidth={760}>
      <SearchField
        value={typed}
        placeholder="Search..."
        onChangeText={changeText}
        onSubmit={() => (typed === search ? faqs.load() : setSearch(typed))}
      />
      {faqs.loading && <ActivityIndicator color={color.accent} />}
      <LoadFailure list={faqs} />
      {faqs.rows.length > 0 ? (
        <Card padded={false} style={styles.card}>
          {faqs.rows.map((faq, i) => (
            <FaqRow
              key={i}
              {...faq}
              first={i === 0}
              open={openQuestion === faq.question}
              onPress={() => setOpenQuestion(openQuestion === faq.question ? undefined : faq.question)}
            />
          ))}
        </Card>
      ) : (
        !faqs.loading && !faqs.failed && <EmptyState icon="help-circle" title="FAQ not found" />
      )}
    </ShopperPage>
  );
}

function FaqRow({ question, answer, first, open, onPress }: Faq & { first: boolean; open: boolean; onPress: () => void }) {
  const { color } = useUi();
  return (
    <View style={!first && { borderTopWidth: 1, borderTopColor: color.divider }}>
      <Tap
        accessibilityLabel={verbatim(question)}
        accessibilityState={{ expanded: open }}
        onPress={onPress}
        pressedStyle={{ backgroundColor: color.subtle }}
        style={styles.head}
      >
        <IconWell icon="help-circle" size={34} tone={open ? 'primary' : 4} />
        <Txt v="bodyBold" style={styles.question}>
          {verbatim(question)}
        </Txt>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={color.faint} />
      </Tap>
      {open && (
        <Txt v="muted" style={styles.answer}>
          {verbatim(answer)}
        </Txt>
      )}
    </View>
  );
}

/**
 * The answer's left padding of 60 lines it up with the question: 14 of row padding, 34 for the
 * icon and 12 for the gap.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  question: { flex: 1 },
  answer: { paddingLeft: 60, paddingRight: 14, paddingBottom: 14 },
});
