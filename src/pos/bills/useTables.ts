import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { rowsOf } from '@/lib/net/reply';
import { useGlobalStore } from '@/pos/data/globalState';
import { AGAIN_MS, answerOf } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { isFnbShopType } from '@/pos/goods/shopTypeRules';
import type { FnbTable } from './billModel';
import { byAreaAndNumber } from './floor';
import { fnbTable, fnbTableCatalog, fnbTableOperational } from './tableCalls';

type Source = { call: typeof fnbTable; query?: string; order: (a: FnbTable, b: FnbTable) => number };

const LIVE: Source = { call: fnbTableOperational, order: byAreaAndNumber };
const CATALOG: Source = {
  call: fnbTableCatalog,
  query: '$select=id,table_number,area,capacity,note,is_active,status',
  order: byAreaAndNumber,
};
const FREE: Source = {
  call: fnbTable,
  order: (a, b) => String(a.table_number).localeCompare(String(b.table_number), undefined, { numeric: true }),
};

/** Null where the read failed, which is not the same as a floor without tables. */
async function readTables({ call, query }: Omit<Source, 'order'>): Promise<FnbTable[] | null> {
  const context = { token: useUserStore.getState().user.token, shop_username: useGlobalStore.getState().state.shop_username };
  const { data, error } = await answerOf<FnbTable[]>((done) => call(done, context, null, { query }));
  // The shop's public paths may wrap their list once more.
  return error ? null : rowsOf((data as { data?: FnbTable[] } | null)?.data ?? data);
}

export const readFloor = () => readTables(LIVE);

/** A restaurant's tables, read whenever their page comes into sight. A failed read keeps the last list; only the latest counts. */
function useTableList(source: Source) {
  const restaurant = useGlobalStore(({ state }) => isFnbShopType(state.shop_type) && state.shop_username);
  const [list, setList] = useState({ tables: [] as FnbTable[], answered: false, failed: false });
  const latest = useRef(0);
  const refresh = useCallback(async () => {
    if (!restaurant) return;
    const turn = ++latest.current;
    const read = await readTables(source);
    if (turn === latest.current)
      setList(({ tables }) => ({ tables: read?.sort(source.order) ?? tables, answered: true, failed: !read }));
  }, [restaurant, source]);
  useFocusEffect(useCallback(() => void refresh(), [refresh]));
  useFocusEffect(
    useCallback(() => {
      const timer = list.failed ? setTimeout(refresh, AGAIN_MS) : undefined;
      return () => clearTimeout(timer);
    }, [list, refresh]),
  );
  return { ...list, refresh };
}

/** Every table with its guests and their bills. */
export const useFnbTablesOperational = () => useTableList(LIVE);
/** Every table with its place on the floor. */
export const useFnbTablesCatalog = () => useTableList(CATALOG);
/** The tables that a new order can be seated at. */
export const useFnbTables = () => useTableList(FREE);
