/*
 * Builds plain-text briefs for a photo and a video from whatever is known about an offer. Both
 * builders take the subject, tone and channel through the same helpers and fill each gap with a
 * general phrase, so a brief has the same number of lines for any input. The tone selects a mood
 * for the photo and an opening hook for the video.
 */
import { capitalised } from '@/lib/text/capitalised';
import { type Tone, toneOr } from './tones';

/** Briefs are for the photographer or video maker, and always in English. */
type BriefInput = Partial<
  Record<'product_name' | 'promo_label' | 'shop_name' | 'description' | 'url' | 'tone' | 'channel', string>
>;

const PHOTO_MOODS: Record<Tone, string> = {
  friendly: 'bright, warm, and approachable',
  urgent: 'high-energy, time-sensitive, and bold',
  luxury: 'premium, polished, and elegant',
  playful: 'colorful, lively, and trend-driven',
  formal: 'clean, informative, and structured',
};

/**
 * These are functions because some hooks contain the subject. The others ignore the argument, so
 * the caller need not know which kind it gets. As with the moods, the `Record` type makes a
 * missing tone a type error.
 */
const VIDEO_HOOKS: Record<Tone, (subject: string) => string> = {
  friendly: (subject) => `Start with a relatable problem ${subject} solves`,
  urgent: (subject) => `Open with urgency and a deadline around ${subject}`,
  luxury: () => 'Lead with aspiration and premium transformation',
  playful: () => 'Use a fast hook with personality and motion',
  formal: () => 'Lead with a clear before/after value statement',
};

/**
 * `||` also skips empty strings. With an empty product name and the promo label 'Payday sale', the
 * subject is 'Payday sale'.
 */
const subjectOf = (input: BriefInput) => input.product_name || input.promo_label || input.shop_name || 'the offer';
/**
 * Splits at underscores, spaces and hyphens, so 'tiktok_shop' is handled as two words. `match`
 * returns null when it finds no word, and the empty list then gives an empty string.
 */
const channelName = (channel = '') => (channel.match(/[^_\s-]+/g) ?? []).map(capitalised).join(' ');

/**
 * One value can fill several lines. With just a promo label, that label is the subject, the key
 * message and the overlay.
 */
export const buildPhotoBrief = (input: BriefInput): string =>
  [
    `Hero subject: ${subjectOf(input)}`,
    `Visual mood: ${PHOTO_MOODS[toneOr(input.tone, 'friendly')]}`,
    `Channel fit: Designed for ${channelName(input.channel)} feed consumption`,
    `Key message: ${input.description || input.promo_label || 'Show the product benefit clearly in the first frame'}`,
    `Shot list: 1) clean hero product shot 2) close-up detail shot 3) social proof or lifestyle use 4) CTA card with ${input.url || 'shop/contact link'}`,
    `Text overlay: ${input.promo_label || 'Highlight the main promo or value proposition'}`,
  ].join('\n');

export const buildVideoBrief = (input: BriefInput): string =>
  [
    `Format: 15-30 second vertical video for ${channelName(input.channel)}`,
    `Opening hook: ${VIDEO_HOOKS[toneOr(input.tone, 'friendly')](subjectOf(input))}`,
    `Scene flow: 1) Hook 2) product/problem reveal 3) feature or benefit proof 4) offer highlight 5) CTA to ${input.url || 'shop/contact page'}`,
    `On-screen text: ${input.promo_label || 'State the core offer in the first 3 seconds'}`,
    `Voiceover angle: ${input.description || 'Explain what makes this worth buying now in one clear sentence'}`,
    `CTA ending: ${input.url ? `Point viewers to ${input.url}` : 'Tell viewers to click the link in bio or contact via WhatsApp'}`,
  ].join('\n');
