import type { LocalFile } from './files';

export type { LocalFile };

export async function toFormPart({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  return new File([content], name, { type });
}
