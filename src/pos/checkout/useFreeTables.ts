import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { rowsOf } from '@/lib/reply';
import { isFnbShopType } from '@/pos/catalog/shopTypeRules';
import { useGlobalStore, useUserStore } from '@/pos/data/stores';
import type { FnbTable } from '@/pos/tables/billModel';
import { fnbTable } from '@/pos/tables/tableCalls';

const byNumber = (a: FnbTable, b: FnbTable) =>
  String(a.table_number).localeCompare(String(b.table_number), undefined, { numeric: true });

/** The tables that a restaurant's new order can be seated at, read whenever the page comes into sight. */
export function useFreeTables() {
  const token = useUserStore(({ user }) => user.token);
  const shop_username = useGlobalStore(({ state }) => (isFnbShopType(state.shop_type) ? state.shop_username : null));
  const [tables, setTables] = useState<FnbTable[]>([]);
  const [failed, setFailed] = useState(false);
  useFocusEffect(
    useCallback(() => {
      if (!shop_username) return;
      let wanted = true;
      fnbTable(
        (rows, _reply, error) => {
          if (!wanted) return;
          setFailed(!!error);
          if (!error) setTables(rowsOf(rows).sort(byNumber));
        },
        { token, shop_username },
      );
      return () => {
        wanted = false;
      };
    }, [token, shop_username]),
  );
  return { tables, failed };
}
