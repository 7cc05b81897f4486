import { useEffect, useState } from 'react';
import { rowsOf } from '@/lib/net/responseBody';
import { wasAccepted } from '@/pos/data/refusal';
import { useUserStore } from '@/pos/data/session';
import { useShopType } from '@/pos/data/shopFacts';
import { isFnbShopType } from '@/pos/goods/shopTypeRules';
import { Banner } from '@/pos/kit/Banner';
import { NoticeCard } from '@/pos/kit/NoticeCard';
import { isKitchenRole } from '@/pos/signin/staff';
import { KdsSkeleton } from './KdsSkeleton';
import { KitchenStationsDisplay } from './KitchenStationsDisplay';
import { listKitchenStations } from './kitchenCalls';
import { LegacyKitchenDisplay } from './LegacyKitchenDisplay';
import { isActiveStation, type KitchenStation } from './ticketModel';

const RETRY_MS = 10_000;

/** Remembers the stations of each shop, so that `KitchenDisplay` shows them at once when it opens again. */
const knownStations = new Map<number | undefined, KitchenStation[]>();

function useStations({ enabled, isCook }: { enabled: boolean; isCook: boolean }) {
  const token = useUserStore(({ user }) => user.token);
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  const [loadState, setLoadState] = useState({ failed: false });
  useEffect(() => {
    if (!enabled || !token || !shopId) return;
    let isCurrent = true;
    let retryTimer: ReturnType<typeof setTimeout> | undefined;
    const loadStations = () =>
      listKitchenStations(
        (data, response, error) => {
          if (!isCurrent) return;
          const failed = !wasAccepted({ data, response, error });
          const activeStations = rowsOf(data).filter(isActiveStation);
          if (!failed) knownStations.set(shopId, activeStations);
          // A cook cannot add a station, so repeat the request until the owner has added the first station.
          if (failed || (isCook && activeStations.length === 0)) retryTimer = setTimeout(loadStations, RETRY_MS);
          setLoadState({ failed });
        },
        { token },
      );
    loadStations();
    return () => {
      isCurrent = false;
      clearTimeout(retryTimer);
    };
  }, [enabled, isCook, token, shopId]);
  return { stations: knownStations.get(shopId), ...loadState };
}

/** Shows the tickets by station. Without stations, cooks see a notice, and other staff see the paid orders in three lanes. */
export function KitchenDisplay({ onLogout }: { onLogout?: () => void }) {
  const signedIn = useUserStore(({ user }) => !!user.token);
  const isCook = useUserStore(({ user }) => isKitchenRole(user));
  const hasKitchen = isFnbShopType(useShopType()) || isCook;
  const { stations, failed } = useStations({ enabled: hasKitchen, isCook });

  if (!signedIn || !hasKitchen) return <LegacyKitchenDisplay />;
  if (stations?.length) return <KitchenStationsDisplay stations={stations} onLogout={onLogout} />;
  if (!isCook && (stations || failed)) return <LegacyKitchenDisplay />;
  if (stations) return <NoticeCard icon="coffee" title="No kitchen stations are set up yet. Ask the owner to add stations." />;
  return (
    <>
      {failed && <Banner tone="danger" icon="wifi-off" message="Could not load the kitchen. Retrying..." />}
      <KdsSkeleton toolbar />
    </>
  );
}
