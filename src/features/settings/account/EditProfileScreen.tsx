import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { FirstMark } from '@/ui/crud/FirstMark';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonForm } from '@/ui/skeleton/layouts';
import '@/texts/settings/ownAccount';
import { AvatarTile } from './AvatarTile';
import { useOwnProfile } from './useOwnProfile';

/** The user may still be unknown after a slow start. The key resets the form as soon as the user is known. */
export function EditProfileScreen() {
  const user = useAuthStore((state) => state.user);
  return <OwnProfile key={user?.id} user={user} />;
}

function OwnProfile({ user }: { user: UserRecord | null }) {
  const t = useT();
  const locale = useLocale();
  const { form, feedback, uploading, saving, save, pickPicture } = useOwnProfile(user);

  const field = (name: 'fullname' | 'username' | 'phone') => ({
    ...form.text(name),
    value: form.values[name] ?? '',
    label: t(`editProfile.${name}`),
    placeholder: t(`editProfile.${name}Placeholder`),
  });

  return (
    <DashboardFrame
      footer={
        <StickyActionBar above={feedback && <FeedbackBanner feedback={feedback} />}>
          <FormButton
            label={t(saving ? 'editProfile.saving' : 'editProfile.submit')}
            loading={saving}
            disabled={uploading || !user}
            onPress={save}
            style={{ flex: 1 }}
          />
        </StickyActionBar>
      }
    >
      <FirstMark after={feedback} />
      <AvatarTile
        user={user}
        picture={form.values.profile_picture}
        error={form.fieldErrors.profile_picture}
        uploading={uploading}
        onPick={pickPicture}
      />
      {user ? (
        <FadeInContent style={{ gap: 8 }}>
          <CrudFormSection
            title={getRouteText('/edit-profile', locale)?.label ?? 'Edit Profile'}
            description={t('editProfile.subtitle')}
          >
            <CrudTextField {...field('fullname')} autoCapitalize="words" />
            <CrudTextField {...field('username')} autoCapitalize="none" autoCorrect={false} />
          </CrudFormSection>
          <CrudFormSection title={t('editProfile.contact')}>
            <CrudTextField {...field('phone')} keyboardType="phone-pad" />
            <CrudTextField
              label={t('editProfile.email')}
              helperText={t('editProfile.emailNote')}
              placeholder={t('editProfile.emailPlaceholder')}
              value={user.email ?? ''}
              editable={false}
            />
          </CrudFormSection>
        </FadeInContent>
      ) : (
        <SkeletonForm fields={4} />
      )}
    </DashboardFrame>
  );
}
