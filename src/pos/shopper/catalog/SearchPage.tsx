/*
 * Lets the shopper type a search text and opens the product list with it. The field sits in the
 * top bar and starts with the text from the route. The rest of the page is one large button that
 * goes back.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { SearchField } from '@/kit/Input';
import { Tap } from '@/kit/Tap';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { ShopperPage } from '../ShopperPage';
import { TopBar } from './TopBar';

export function SearchPage() {
  const navigation = useNavigation();
  const { valueSearch = '' } = useRoute<RouteProp<RootStackParams, 'SearchPage'>>().params ?? {};
  return (
    <ShopperPage
      scroll={false}
      header={
        <TopBar>
          <SearchInput valueSearch={valueSearch} />
        </TopBar>
      }
    >
      <Tap accessibilityLabel="Close" onPress={navigation.goBack} style={styles.rest} />
    </ShopperPage>
  );
}

function SearchInput({ valueSearch }: { valueSearch: string }) {
  const push = usePushPage();
  const [text, setText] = useState(valueSearch);
  const field = useRef<TextInput>(null);
  // Runs each time the page gains focus, not just on mount. The callback must stay the same
  // function, or each typed character would run the effect again.
  useFocusEffect(
    useCallback(() => {
      // The field cannot take the focus before the page is visible.
      const timer = setTimeout(() => field.current?.focus(), 1);
      // Stops a pending focus call if the page is left first.
      return () => clearTimeout(timer);
    }, []),
  );

  // An empty text is also sent; `productsQuery` leaves it out, so the list is then unfiltered.
  function submit() {
    push('ProductListPage', { product_name: text });
    setText('');
  }
  return <SearchField inputRef={field} value={text} placeholder="Search Product..." onChangeText={setText} onSubmit={submit} />;
}

const styles = StyleSheet.create({ rest: { flex: 1 } });
