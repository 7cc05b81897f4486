/*
 * Sends a file as a multipart form and turns the answer into a file key or an error.
 * `uploadProductImage` fixes the folder and calls `uploadImage`, which fills in defaults for a
 * picture and calls `uploadFile`. That function posts through `postFile`, looks for a refusal and
 * only then reads the key, because a refused upload can also contain one.
 */
import { sendRenewed } from '@/core/api/client';
import { ApiError } from '@/core/api/envelope';
import { send } from '@/core/api/send';
import { appEnv } from '@/core/config/appEnv';
import { extractUploadedFileKey } from '@/core/shop/media';
import { isRecord, type JsonRecord, parseJson } from '@/lib/net/http';
import { trimmedText } from '@/lib/net/responseBody';
import { type LocalFile, toFormPart } from '@/platform/files/files';
import type { PickedImage } from '@/platform/files/pickImages';

/** A long timeout for large pictures on a slow network. */
const UPLOAD_SECONDS = 600;

/** Uploads a file to the folder `prefix`. */
export async function postFile(
  token: string,
  file: LocalFile,
  prefix: string,
  signal?: AbortSignal,
): Promise<{ response: Response; body: unknown }> {
  // The form is built once, outside the callback, so only the header depends on the token that
  // `sendRenewed` supplies.
  const form = new FormData();
  form.append('prefix', prefix);
  form.append('file', await toFormPart(file));
  const { response, text } = await sendRenewed(token, (currentToken) => {
    // There is no Content-Type here, because it must contain the boundary that `fetch` generates
    // for the form.
    const headers = { Authorization: `Bearer ${currentToken}` };
    return send(`${appEnv.apiBaseUrl}upload`, { method: 'POST', headers, body: form, signal }, UPLOAD_SECONDS);
  });
  return { response, body: parseJson(text) };
}

/** Sometimes only an inner object of the response says that the file was refused. */
function refusalsIn(body: JsonRecord): JsonRecord[] {
  const inner = isRecord(body.data) ? body.data.file : undefined;
  // The innermost object comes first, so its message wins. Only an exact `false` is a refusal; a
  // missing status is not.
  return [inner, body.file, body.data, body].filter(isRecord).filter(({ status }) => status === false);
}

type UploadInput = { uri: string; name?: string | null; mimeType?: string | null };
export type UploadedFile = { key: string; raw: JsonRecord };

export async function uploadFile(
  token: string,
  { uri, name, mimeType }: UploadInput,
  prefix: string,
  signal?: AbortSignal,
): Promise<UploadedFile> {
  // `||` also replaces an empty name or type, which `??` would keep.
  const file = { uri, name: name || `upload-${Date.now()}`, type: mimeType || 'application/octet-stream' };
  const { response, body } = await postFile(token, file, prefix, signal);
  // An answer that is not an object, such as an HTML error page, becomes `{}`, so the lines below
  // can read its properties.
  const raw = isRecord(body) ? body : {};
  const refusals = refusalsIn(raw);
  if (!response.ok || refusals.length > 0) {
    const refusalText = refusals.map(({ message }) => trimmedText(message)).find(Boolean);
    // The outer message counts only if the HTTP status is an error. With status 200 it may be
    // "OK", which would be a misleading reason for a refusal.
    const statusMessage = !response.ok && (trimmedText(raw.message) || response.statusText);
    throw new ApiError(refusalText || statusMessage || 'Unable to upload file', response.status);
  }
  const key = extractUploadedFileKey(raw);
  if (!key) throw new Error('Upload succeeded but no file key was returned.');
  return { key, raw };
}

export const uploadImage = (
  token: string,
  { uri, fileName, mimeType }: PickedImage,
  prefix: string,
  signal?: AbortSignal,
): Promise<UploadedFile> =>
  uploadFile(token, { uri, name: fileName || `upload-${Date.now()}.jpg`, mimeType: mimeType || 'image/jpeg' }, prefix, signal);

export const uploadProductImage = (token: string, image: PickedImage, signal?: AbortSignal) =>
  uploadImage(token, image, 'products', signal);
