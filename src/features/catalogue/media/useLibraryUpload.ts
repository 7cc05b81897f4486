import { isResultUnknown } from '@/core/api/send';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { type PickedImage, pickImages } from '@/platform/files/pickImages';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRefreshMedia } from '@/ui/media/mediaApi';
import { uploadImage } from '@/ui/media/upload';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/mediaLibrary';

export function useLibraryUpload() {
  const t = useT();
  const toast = useToast();
  const refresh = useRefreshMedia();
  const { busy, run } = useOneAtATime();
  const errorTextOf = (failure: unknown) => failureText(failure, t('media.uploadFailed'));

  /** Uploads one picture after another, because several uploads at once could all fail on an unreliable connection. */
  async function uploadAll(token: string, images: PickedImage[]) {
    let uploadedCount = 0;
    let mayBeSaved = false;
    try {
      for (const image of images) {
        await uploadImage(token, image, 'media');
        uploadedCount += 1;
      }
      toast.success(t('media.uploadedN', { n: uploadedCount }));
    } catch (failure) {
      const error = errorTextOf(failure);
      toast.error(uploadedCount > 0 ? t('media.uploadPartial', { done: uploadedCount, total: images.length, error }) : error);
      mayBeSaved = isResultUnknown(failure);
    }
    if (uploadedCount > 0 || mayBeSaved) await refresh();
  }

  async function upload() {
    const { token } = useAuthStore.getState();
    if (!token) return toast.error(t('media.sessionExpired'));
    try {
      const images = await pickImages({ allowsMultipleSelection: true, quality: 0.9 });
      if (images.length > 0) await run(() => uploadAll(token, images));
    } catch (failure) {
      toast.error(errorTextOf(failure));
    }
  }

  return { uploading: busy, upload };
}
