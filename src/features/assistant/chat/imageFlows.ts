import { mayPickImages, pickImages } from '@/platform/files/pickImages';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { uploadProductImage } from '@/ui/media/upload';
import { MARKERS } from './threads';

/** The back end receives `content`. The conversation shows `display`, or `content` if `display` is missing. */
type OutgoingMessage = [content: string, display?: string];

const withJson = (lines: string[], facts: object) => [...lines, '```json', JSON.stringify(facts, null, 2), '```'].join('\n');

export async function pickedImageMessage(getToken: () => Promise<string | undefined>): Promise<OutgoingMessage | undefined> {
  try {
    if (!(await mayPickImages())) return ['Please tell me how to continue without image upload access.'];
    const [image] = await pickImages({ allowsMultipleSelection: false, quality: 0.82 });
    if (!image) return undefined;
    const token = await getToken();
    if (!token) return ['I need to sign in again before uploading an image.'];
    const fileName = image.fileName || `product-image-${Date.now()}.jpg`;
    const { key, raw } = await uploadProductImage(token, { ...image, fileName });
    const lines = [MARKERS.uploaded, 'Use this uploaded product image for the current product creation flow.'];
    return [withJson(lines, { fileName, fileKey: key, upload: raw }), `Uploaded product image: ${fileName}`];
  } catch (error) {
    // Send the error as a message, so that the assistant can help the user.
    return [`Image upload failed: ${failureText(error, 'Unable to upload image')}`];
  }
}

export function imageUrlMessage(typedUrl: string): OutgoingMessage | undefined {
  // Add "https://" to a URL that was copied without it.
  const imageUrl = typedUrl.replace(/^(?=[\w-]+(\.[\w-]+)+\/)/, 'https://');
  if (!/^https?:\/\/\S*$/i.test(imageUrl)) return undefined;
  const lines = [MARKERS.address, 'Use this external image URL for the current product creation flow.'];
  return [withJson(lines, { imageUrl }), `External product image URL: ${imageUrl}`];
}

export function imageSearchMessage(preference: string): OutgoingMessage {
  const lines = [
    MARKERS.search,
    'Find a public image URL that matches this preference for the current product creation flow.',
    'Use available web-search/research tools if they exist in this session.',
    'If you find suitable candidates, return direct public image URLs and recommend the best one.',
    'If you cannot verify a live image URL, clearly say so and ask for upload or manual URL instead.',
    '',
  ];
  return [withJson(lines, { preference }), `AI image search preference: ${preference}`];
}
