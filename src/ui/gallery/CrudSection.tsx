import { router } from 'expo-router';
import { useState } from 'react';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { CrudDataTable } from '@/ui/crud/CrudDataTable';
import { CrudItemCard, CrudReadCollection, CrudStateCard } from '@/ui/crud/CrudItemCard';
import { CrudListToolbar, type CrudViewMode } from '@/ui/crud/CrudListToolbar';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { CrudLoadMore, CrudPagination } from '@/ui/crud/paging';
import { EmptyState, ErrorState } from '@/ui/crud/StateBlocks';
import { CrudFieldHint, CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { CrudMultiSelectField, CrudSelectField } from '@/ui/fields/SelectFields';
import { Example } from './Example';
import { ExamplePage } from './ExamplePage';

const GOODS = ['Kopi susu', 'Teh melati', 'Roti bakar', 'Pisang goreng', 'Es jeruk', 'Nasi uduk'].map((name, i) => ({
  id: i + 1,
  name,
  price: `Rp ${8 + i}.000`,
}));

const SHELVES = Array.from({ length: 5000 }, (_, i) => ({ value: i + 1, label: `Rak ${i + 1}` }));

export default function CrudSection() {
  return (
    <>
      <Example of={ExamplePage}>
        <Button variant="soft" label="/gallery/example" onPress={() => router.push('/gallery/example')} />
      </Example>
      <Example of={[CrudListToolbar, CrudReadCollection, CrudItemCard, CrudDataTable, CrudStateCard, CrudPagination]}>
        <Collection />
      </Example>
      <Example of={CrudLoadMore}>
        <CrudLoadMore remaining={12} onPress={() => {}} />
      </Example>
      <Example of={[CrudFormSection, CrudTextField, CrudSelectField, CrudMultiSelectField, CrudFieldHint]}>
        <Fields />
      </Example>
      <Example of={EmptyState}>
        <EmptyState icon="users" title="Belum ada pelanggan" actionLabel="Tambah" onAction={() => {}} />
      </Example>
      <Example of={ErrorState}>
        <ErrorState onRetry={() => {}} />
      </Example>
      <Example of={StickyActionBar}>
        <StickyActionBar>
          <Button variant="surface" label="Batal" style={{ flex: 1 }} />
          <FormButton label="Simpan" onPress={() => {}} style={{ flex: 1 }} />
        </StickyActionBar>
      </Example>
    </>
  );
}

function Collection() {
  const [search, setSearch] = useState('');
  const [limit, setLimit] = useState(2);
  const [viewMode, setViewMode] = useState<CrudViewMode>('list');
  const [requestedPage, setPage] = useState(1);
  const [chosen, setChosen] = useState<number[]>([]);
  const toggle = (id: number) => setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);

  const matchingGoods = GOODS.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()));
  const pages = Math.max(1, Math.ceil(matchingGoods.length / limit));
  const page = Math.min(requestedPage, pages);
  const rows = matchingGoods.slice((page - 1) * limit, page * limit);
  return (
    <>
      <CrudListToolbar
        search={search}
        onSearchChange={(text) => {
          setSearch(text);
          setPage(1);
        }}
        limit={limit}
        limits={[2, 4, 10]}
        onLimitChange={setLimit}
        filterSummary={`${matchingGoods.length} barang`}
        viewMode={viewMode}
        onViewModeChange={setViewMode}
      />
      {rows.length === 0 && (
        <CrudStateCard>
          <Txt v="bodyBold">Tidak ada barang</Txt>
          <Txt v="small">Coba kata lain.</Txt>
        </CrudStateCard>
      )}
      {rows.length > 0 && viewMode === 'table' && (
        <CrudDataTable
          rows={rows}
          keyExtractor={({ id }) => String(id)}
          columns={[
            { key: 'name', label: 'Nama', render: ({ name }) => <Txt>{name}</Txt> },
            { key: 'price', label: 'Harga', width: 120, render: ({ price }) => <Txt v="bodyBold">{price}</Txt> },
            { key: 'id', label: 'Nomor', render: ({ id }) => <Txt v="small">{id}</Txt> },
          ]}
        />
      )}
      {rows.length > 0 && viewMode !== 'table' && (
        <CrudReadCollection viewMode={viewMode}>
          {rows.map(({ id, name, price }, index) => (
            <CrudItemCard
              key={id}
              index={index}
              selected={chosen.includes(id)}
              accessibilityLabel={name}
              onSelectPress={() => toggle(id)}
              style={viewMode === 'thumbnail' && { width: '48%', minWidth: 160 }}
            >
              <Txt v="bodyBold">{name}</Txt>
              <Txt v="small">{price}</Txt>
            </CrudItemCard>
          ))}
        </CrudReadCollection>
      )}
      <CrudPagination
        page={page}
        totalPages={pages}
        hasPrevious={page > 1}
        hasNext={page < pages}
        onPrevious={() => setPage(page - 1)}
        onNext={() => setPage(page + 1)}
      />
    </>
  );
}

function Fields() {
  const [name, setName] = useState('');
  const [goods, setGoods] = useState([2, 3]);
  const [shelf, setShelf] = useState<number | null>(null);
  const options = GOODS.map(({ id, name }) => ({ value: id, label: name }));
  return (
    <CrudFormSection title="Paket hemat" description="Beberapa barang dengan satu harga">
      <CrudTextField label="Nama paket" value={name} onChangeText={setName} helperText="Tampak di struk" />
      <CrudMultiSelectField label="Isi paket" values={goods} options={options} onChange={setGoods} searchable />
      <CrudSelectField label="Rak" value={shelf} options={SHELVES} onChange={setShelf} allowClear />
      <CrudMultiSelectField label="Cabang" values={[]} options={[]} onChange={() => {}} disabled />
      <CrudFieldHint>Stok setiap barang berkurang saat paket terjual.</CrudFieldHint>
    </CrudFormSection>
  );
}
