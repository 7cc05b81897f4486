import { StatusChip } from '@/ui/bento/StatusChip';
import { SkeletonList } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useDeleteMarketingTemplateMutation, useMarketingTemplatesQuery, useUseMarketingTemplateMutation } from '../../api';
import { columnStyle, countText, Note, SmallButton, TitleLine } from '../../CardContent';
import type { MarketingTemplate } from '../../records';
import { ConfirmDelete } from '../ConfirmDelete';
import { type SheetProps, useMarketingPage } from '../marketingPage';
import { SectionRows } from '../SectionRows';
import { useWriteWithToast } from '../useWriteWithToast';
import { channelsOf } from './campaignRules';

export function TemplatesSection() {
  const query = useMarketingTemplatesQuery();
  return (
    <SectionCard
      title="Campaign Templates"
      subtitle="Reuse proven setups for repeat promotions across your main outbound channels."
    >
      <SectionRows
        query={query}
        errorTitle="Unable to load marketing templates"
        placeholder={<SkeletonList count={2} withMedia={false} />}
        empty="No templates yet. Save a live campaign as a template to reuse its setup later."
      >
        {(query.data ?? []).slice(0, 6).map((template) => (
          <TemplateCard key={template.id} template={template} />
        ))}
      </SectionRows>
    </SectionCard>
  );
}

function TemplateCard({ template }: { template: MarketingTemplate }) {
  const { openSheet } = useMarketingPage();
  const { saveWithToast, busy } = useWriteWithToast();
  const makeCampaign = useUseMarketingTemplateMutation();
  const apply = () =>
    saveWithToast(() => makeCampaign({ templateId: template.id }), 'Campaign created from template', 'Unable to use template');
  return (
    <Inset style={columnStyle}>
      <TitleLine title={template.name || 'Untitled template'}>
        <StatusChip label={template.objective || 'traffic'} tone="lavender" />
      </TitleLine>
      <Note>{`${template.target_type || 'general'} · ${countText(template.usage_count)} uses`}</Note>
      <Note lines={3}>{template.notes}</Note>
      <Wrap>
        <SmallButton variant="soft" label="Use Template" loading={busy} onPress={apply} />
        <SmallButton variant="danger" label="Delete" onPress={() => openSheet('deleteTemplate', template)} />
      </Wrap>
      <Wrap>
        {channelsOf(template)?.map((channel) => (
          <StatusChip key={channel} label={channel} tone="info" />
        ))}
      </Wrap>
    </Inset>
  );
}

export function DeleteTemplate({ subject: { id, name }, modal }: SheetProps<'deleteTemplate'>) {
  const remove = useDeleteMarketingTemplateMutation();
  return (
    <ConfirmDelete
      modal={modal}
      title="Delete Template"
      description={`Delete template "${name ?? ''}"?`}
      body="Campaigns already created from this template are not affected."
      write={() => remove(id)}
      successText="Template deleted"
      errorText="Unable to delete template"
    />
  );
}
