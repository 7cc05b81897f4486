import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { pickDocuments } from '@/platform/files/documents';
import { pickImages } from '@/platform/files/pickImages';

export type PromptInputAttachment = { id: string; type: 'file'; filename: string; mediaType?: string; url: string };

export type PromptInputAttachments = {
  files: PromptInputAttachment[];
  add: (added: PromptInputAttachment | PromptInputAttachment[]) => void;
  remove: (id: string) => void;
  clear: () => void;
  openImagePicker: () => Promise<void>;
};

const randomDigits = () => Math.random().toString(36).slice(2);
const attachment = (filename: string, mediaType: string | undefined, url: string): PromptInputAttachment => ({
  id: randomDigits() + randomDigits(),
  type: 'file',
  filename,
  mediaType,
  url,
});

async function pickedImages() {
  const images = await pickImages({ allowsMultipleSelection: true, quality: 0.1, base64: true });
  return images.map(({ fileName, mimeType, base64 }) => {
    const mediaType = mimeType || 'image/jpeg';
    return attachment(fileName || `image-${Date.now()}.jpg`, mediaType, `data:${mediaType};base64,${base64}`);
  });
}

export const pickedDocuments = async () =>
  (await pickDocuments()).map(({ name, mimeType, uri }) => attachment(name, mimeType, uri));

const AttachmentsContext = createContext<PromptInputAttachments | null>(null);

/** Holds the files that are attached to a message. */
export function PromptInputProvider({ children }: { children?: ReactNode }) {
  const [files, setFiles] = useState<PromptInputAttachment[]>([]);
  const attachments = useMemo((): PromptInputAttachments => {
    const add: PromptInputAttachments['add'] = (added) => setFiles((current) => current.concat(added));
    return {
      files,
      add,
      remove: (id) => setFiles((current) => current.filter((file) => file.id !== id)),
      clear: () => setFiles([]),
      openImagePicker: async () => add(await pickedImages()),
    };
  }, [files]);
  return <AttachmentsContext value={attachments}>{children}</AttachmentsContext>;
}

export function usePromptInputAttachments(): PromptInputAttachments {
  const attachments = use(AttachmentsContext);
  if (!attachments) throw new Error('usePromptInputAttachments must be used within provider');
  return attachments;
}
