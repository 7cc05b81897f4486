import { useEffect } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { isBlank, rowsOf } from '@/lib/net/responseBody';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonStats } from '@/ui/skeleton/layouts';
import '@/texts/assistant/aiSettings';
import { aiSettingsRecord, firstAiSettings, useAiSettingsQuery, useTestAiModelMutation, useTestPrimaryMcpMutation } from './api';
import { ExternalServersSection } from './ExternalServersSection';
import { SettingsModal } from './SettingsModal';
import { ModelTiles, PrimaryServerTile, SummaryCardSkeleton } from './SettingsTiles';
import { buildSettingsForm, modelSuggestions } from './settingsForm';
import { useFeedback } from './useFeedback';

export function AiSettingsScreen() {
  const t = useT();
  const { data: page, error, isPending, isRefetching, refetch } = useAiSettingsQuery();
  const tryModel = useTestAiModelMutation();
  const tryPrimary = useTestPrimaryMcpMutation();
  const { feedback, showResult } = useFeedback();
  const form = useRecordForm(isBlank(page) ? firstAiSettings : aiSettingsRecord);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new record replaces the values, unless the form is open
  useEffect(() => {
    if (!form.modal.open) form.set(buildSettingsForm(page?.settings));
  }, [page]);

  const suggestions = modelSuggestions(form.values.provider || page?.defaults?.provider);
  const openSettingsModal = () => form.edit(page?.settings ?? {});
  const testModel = () => showResult(tryModel(form.values), 'aiSettings.modelSuccess', 'aiSettings.modelFailed');
  const testPrimaryMcp = () => showResult(tryPrimary(form.values), 'aiSettings.primaryFinished', 'aiSettings.primaryFailed');

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <Txt v="muted">{t('aiSettings.sectionSubtitle')}</Txt>
      <FeedbackBanner feedback={feedback} />
      {isPending && (
        <>
          <SkeletonStats count={2} />
          <SummaryCardSkeleton />
          <SummaryCardSkeleton />
        </>
      )}
      {!page && error && (
        <ErrorState title={t('aiSettings.loadFailed')} description={error.message || 'Unknown error'} onRetry={refetch} />
      )}
      {page && (
        <FadeInContent>
          <ModelTiles page={page} suggestions={suggestions} onEdit={openSettingsModal} onTest={testModel} />
        </FadeInContent>
      )}
      {page && <PrimaryServerTile settings={page.settings ?? {}} onTest={testPrimaryMcp} />}
      {(page || isPending) && (
        <ExternalServersSection servers={rowsOf(page?.externalMcps)} loading={isPending} showResult={showResult} />
      )}
      <SettingsModal form={form} suggestions={suggestions} showResult={showResult} />
    </DashboardFrame>
  );
}
