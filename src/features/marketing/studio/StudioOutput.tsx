import { StyleSheet } from 'react-native';
import { Card } from '@/kit/Card';
import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import { columnStyle, Note, SmallButton } from '../CardContent';
import { buildPhotoBrief, buildVideoBrief } from '../copy/briefs';
import { channelMeta } from '../copy/channels';
import { useShareText } from '../useShareText';
import { fullPost, Hashtags } from './postCopy';
import type { Studio, StudioTab } from './useStudio';

const TABS: { key: StudioTab; label: string }[] = [
  { key: 'caption', label: 'Caption' },
  { key: 'hashtags', label: 'Hashtags' },
  { key: 'photo', label: 'Photo Brief' },
  { key: 'video', label: 'Video Brief' },
];

const BRIEFS = {
  photo: { build: buildPhotoBrief, about: 'Creative direction your team can hand to a designer or photographer.' },
  video: { build: buildVideoBrief, about: 'Short-form script structure for Reels, TikTok, and story-style videos.' },
};

export function StudioOutput({ studio }: { studio: Studio }) {
  const share = useShareText();
  const { tab, copy, isEdited, enhancing } = studio;
  const { emoji, label, captionLimit } = channelMeta(studio.facts.channel);
  const brief = tab === 'photo' || tab === 'video' ? { ...BRIEFS[tab], text: BRIEFS[tab].build(studio.briefInput) } : undefined;

  return (
    <Card style={styles.card}>
      <ChipTabs options={TABS} value={tab} onChange={studio.setTab} />
      <FadeInContent key={tab} style={columnStyle}>
        {tab === 'caption' && (
          <>
            <Note>{joinWithDots(`${emoji} ${label}`, `${copy.caption.length}/${captionLimit}`, isEdited && 'edited')}</Note>
            <Input
              accessibilityLabel="Caption"
              value={copy.caption}
              onChangeText={studio.editCaption}
              // The response of the AI would replace an edit.
              editable={!enhancing}
              style={styles.caption}
              multiline
            />
            <Wrap>
              <SmallButton label={enhancing ? 'Enhancing…' : 'AI Enhance'} disabled={enhancing} onPress={studio.enhanceWithAi} />
              {isEdited && <SmallButton label="Reset To Template" onPress={studio.discardEdits} />}
              <SmallButton label="Share" onPress={() => share(copy.caption)} />
            </Wrap>
          </>
        )}
        {tab === 'hashtags' && (
          <>
            <Note>{`${copy.hashtags.length} tags for ${label}`}</Note>
            <Hashtags tags={copy.hashtags} />
            {copy.hashtags.length === 0 && <Note>{`${label} posts perform better without hashtags — none suggested.`}</Note>}
            <SmallButton
              label="Share Hashtags"
              disabled={copy.hashtags.length === 0}
              onPress={() => share(copy.hashtags.join(' '))}
            />
          </>
        )}
        {brief && (
          <>
            <Note>{brief.about}</Note>
            <Inset>
              <Txt selectable>{brief.text}</Txt>
            </Inset>
            <SmallButton label="Share Brief" onPress={() => share(brief.text)} />
          </>
        )}
      </FadeInContent>
      <Wrap>
        <SmallButton icon="share-2" label="Share Full Post" onPress={() => share(fullPost(copy))} />
        <SmallButton variant="ghost" label="Reset" onPress={studio.reset} />
      </Wrap>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 }, caption: { minHeight: 180 } });
