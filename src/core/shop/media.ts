/*
 * Resolves stored media values against the API's base URL, and finds the file key in upload
 * responses of varying shape.
 */
import { appEnv } from '@/core/config/appEnv';
import { mediaUrl } from '@/lib/links/mediaUrl';
import { isRecord } from '@/lib/net/http';

export const resolveMediaUrl = (stored: unknown): string | undefined => mediaUrl(appEnv.baseApiUrl, stored);

const FILE_FIELDS = ['Key', 'key', 'Location', 'url'];
const RESPONSE_FIELDS = ['Key', 'key', 'fileKey', 'file_key', 'image_url', 'path', 'Location', 'url'];

/**
 * The order of `fields` sets the priority. Blank and non-text values are skipped.
 */
function firstText(record: unknown, fields: string[]): string | undefined {
  const texts = isRecord(record) ? fields.map((field) => record[field]) : [];
  return texts.find((text): text is string => typeof text === 'string' && text.trim() !== '')?.trim();
}

/** Returns the key or the address of an uploaded file. The response has it in one of several fields. */
export function extractUploadedFileKey(response: unknown): string | undefined {
  const { data, file } = isRecord(response) ? response : {};
  // The most deeply nested file wins: { url: 'a', data: { file: { key: 'b' } } } gives 'b'.
  return (
    firstText(isRecord(data) && data.file, FILE_FIELDS) ??
    firstText(file, FILE_FIELDS) ??
    firstText(data, RESPONSE_FIELDS) ??
    firstText(response, RESPONSE_FIELDS)
  );
}
