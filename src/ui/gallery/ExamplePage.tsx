import { useState } from 'react';
import { type Pair, usePick } from '@/core/i18n/translate';
import { SearchField } from '@/kit/Input';
import { ListRow } from '@/kit/ListRow';
import { CrudActionSheet, CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { CrudChoiceGroup } from '@/ui/crud/CrudChoiceGroup';
import { CrudField, CrudTextField } from '@/ui/crud/CrudField';
import { CrudReadCollection } from '@/ui/crud/CrudItemCard';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudDeleteConfirm, CrudModal } from '@/ui/crud/CrudModal';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { requireFields } from '@/ui/crud/requireFields';
import { CrudSelectField } from '@/ui/crud/SelectFields';
import { useCrudCopy } from '@/ui/crud/useCrudCopy';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { type Faq, useDeleteFaq, useFaqs, useSaveFaq } from './exampleFaqs';

const BLANK = { id: undefined as number | undefined, question: '', topic: null as string | null, is_shown: 1 };

/**
 * How a page over a table is made: its list with a search, a form for new and old rows, a question before a delete.
 * A real page stands in a `DashboardFrame`, which takes the add button as its `fab`, and has its words in texts/.
 */
export function ExamplePage() {
  const copy = useCrudCopy();
  const words = usePick()(WORDS);
  const faqs = useFaqs();
  const saveFaq = useSaveFaq();
  const [search, setSearch] = useState('');
  const [menu, setMenu] = useState<Faq>();
  const form = useCrudForm(BLANK);
  const removal = useCrudDelete(useDeleteFaq());

  const found = (faqs.data ?? []).filter((faq) => faq.question.toLowerCase().includes(search.trim().toLowerCase()));
  const { visible, button } = useLoadMore(found, 20, [search]);

  const { id, question, topic, is_shown } = form.values;
  const save = () =>
    form.save(() => saveFaq({ id, question: question.trim(), topic: topic ?? '', is_shown }), {
      validate: () => requireFields({ question, topic }, copy('required')),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <>
      <SearchField value={search} onChangeText={setSearch} placeholder={words.search} />
      <CrudListState
        isLoading={faqs.isLoading}
        error={faqs.error}
        onRetry={faqs.refetch}
        isEmpty={visible.length === 0}
        emptyIcon="help-circle"
      >
        <CrudReadCollection viewMode="list">
          {visible.map((faq) => (
            <ListRow
              key={faq.id}
              icon="help-circle"
              title={faq.question}
              subtitle={words.topics[faq.topic]}
              onPress={() => form.open(faq)}
              chevron={false}
              right={<CrudRowMenuButton onPress={() => setMenu(faq)} />}
            />
          ))}
        </CrudReadCollection>
      </CrudListState>
      {button}
      <CrudFab label={words.add} onPress={() => form.open()} />

      <CrudModal
        {...form.modal}
        title={id ? words.change : words.add}
        confirmLabel={copy(id ? 'save' : 'create')}
        onConfirm={save}
      >
        <CrudTextField {...form.text('question')} label={words.question} required />
        <CrudSelectField
          {...form.pick('topic')}
          label={words.topic}
          required
          options={Object.entries(words.topics).map(([value, label]) => ({ value, label }))}
        />
        <CrudField label={words.place}>
          <CrudChoiceGroup
            {...form.pick('is_shown')}
            options={[
              { value: 1, label: words.shown },
              { value: 0, label: words.hidden },
            ]}
          />
        </CrudField>
      </CrudModal>
      <CrudActionSheet
        open={!!menu}
        title={menu?.question}
        onClose={() => setMenu(undefined)}
        actions={[
          { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => form.open(menu) },
          { key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => menu && removal.ask(menu) },
        ]}
      />
      <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row?.question} />
    </>
  );
}

type Words = Record<'search' | 'add' | 'change' | 'question' | 'topic' | 'place' | 'shown' | 'hidden', string>;
const WORDS: Pair<Words & { topics: Record<string, string> }> = {
  id: {
    search: 'Cari pertanyaan',
    add: 'Tambah pertanyaan',
    change: 'Ubah pertanyaan',
    question: 'Pertanyaan',
    topic: 'Topik',
    topics: { shipping: 'Pengiriman', payment: 'Pembayaran', returns: 'Penukaran' },
    place: 'Di halaman toko',
    shown: 'Tampil',
    hidden: 'Sembunyi',
  },
  en: {
    search: 'Search questions',
    add: 'Add question',
    change: 'Edit question',
    question: 'Question',
    topic: 'Topic',
    topics: { shipping: 'Shipping', payment: 'Payment', returns: 'Returns' },
    place: 'On the store page',
    shown: 'Shown',
    hidden: 'Hidden',
  },
};
