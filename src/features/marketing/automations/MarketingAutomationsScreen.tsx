import { useState } from 'react';
import { View } from 'react-native';
import { usePick } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { isOn } from '@/lib/net/flags';
import { isModuleOn } from '@/lib/shop/shopModules';
import { BentoNote } from '@/ui/bento/BentoControls';
import { CrudListState } from '@/ui/crud/CrudListState';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonForm } from '@/ui/skeleton/layouts';
import { SectionHead } from '@/ui/tiles/SectionCard';
import { SummaryTile } from '@/ui/tiles/SummaryTile';
import { useMarketingAutomationsQuery } from '../api';
import { AutomationCard } from './AutomationCard';

const SUMMARY = {
  id: { unit: 'otomasi aktif', caption: 'Pesan WhatsApp otomatis ke pelanggan. Setiap otomasi mati sampai Anda menyalakannya.' },
  en: {
    unit: 'automations on',
    caption: 'Automatic WhatsApp messages to customers. Each automation stays off until you turn it on.',
  },
};

export function MarketingAutomationsScreen() {
  const summary = usePick()(SUMMARY);
  const shop = useAuthStore((state) => state.shop);
  const { data, error, isLoading, isRefetching, refetch } = useMarketingAutomationsQuery();
  const [switching, setSwitching] = useState<Record<string, boolean | undefined>>({});

  const automations = (data ?? [])
    .filter(({ module }) => !module || isModuleOn(shop, module))
    .map((stored) => ({ ...stored, enabled: switching[stored.key] ?? isOn(stored.enabled) }));

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <SummaryTile
        {...summary}
        label="WhatsApp"
        value={data ? `${automations.filter(({ enabled }) => enabled).length}/${automations.length}` : '–'}
      />
      <SectionHead
        title="WhatsApp Automations"
        subtitle="Send automatic WhatsApp messages to customers. Each automation is off until you turn it on."
      />
      {isLoading ? (
        [1, 2, 3].map((card) => <SkeletonForm key={card} fields={2} />)
      ) : (
        <CrudListState error={error} onRetry={refetch} isEmpty={!data}>
          <View style={{ gap: 12 }}>
            {automations.map((automation, i) => (
              <FadeInContent key={automation.key} delay={Math.min(i * 40, 240)}>
                <AutomationCard
                  automation={automation}
                  onSwitching={(enabled) => setSwitching((current) => ({ ...current, [automation.key]: enabled }))}
                />
              </FadeInContent>
            ))}
            {automations.length === 0 && (
              <EmptyState icon="message-circle" description="No automations available for this shop yet." />
            )}
          </View>
        </CrudListState>
      )}
      <BentoNote>
        Messages are sent via your connected WhatsApp number. Each customer is messaged at most once per event, and nothing is
        sent while an automation is off.
      </BentoNote>
    </DashboardFrame>
  );
}
