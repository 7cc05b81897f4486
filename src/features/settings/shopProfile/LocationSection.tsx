import { useT } from '@/core/i18n/translate';
import { type LocationRecord, useLocationOptionsQuery } from '@/core/shop/profile';
import { CrudField, CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import '@/texts/settings/shopProfile';
import { controlsOf, type SectionProps } from './formParts';
import { ShopLocationMap } from './ShopLocationMap';

const LEVELS = ['province', 'city', 'district', 'village'] as const;
const FIELDS = LEVELS.map((level) => `location_${level}_id` as const);

type Props = SectionProps & { provinces?: LocationRecord[] };

export function LocationSection({ provinces, ...props }: Props) {
  const t = useT();
  const { form, errors, setField, locale } = props;
  const areaQueries = [
    useLocationOptionsQuery('cities', form.location_province_id),
    useLocationOptionsQuery('districts', form.location_city_id),
    useLocationOptionsQuery('villages', form.location_district_id),
  ];
  const places = [provinces, ...areaQueries.map(({ data }) => data)];

  /** Sets an area and clears the smaller ones. Only the village is saved, so an old village would undo the new choice. */
  function choose(level: number, id: number) {
    if (id === form[FIELDS[level]]) return;
    setField(FIELDS[level], id);
    for (const field of FIELDS.slice(level + 1)) setField(field, undefined);
  }

  function villageHint() {
    if (!form.location_village_id) return form.location_province_id ? t('shopProfile.villageNeeded') : undefined;
    const village = places[3]?.find(({ id }) => id === form.location_village_id);
    const code = village?.postal_code;
    return code ? t('shopProfile.postalCode', { code }) : undefined;
  }

  return (
    <CrudFormSection title={t('shopProfile.location')}>
      <CrudTextField
        {...controlsOf(props).text('shop_address')}
        label={t('shopProfile.address')}
        placeholder={t('shopProfile.addressPh')}
        multiline
      />
      {LEVELS.map((name, level) => (
        <CrudSelectField
          key={name}
          label={t(`shopProfile.${name}`)}
          helperText={name === 'village' ? villageHint() : undefined}
          error={errors[FIELDS[level]]}
          value={form[FIELDS[level]]}
          options={(places[level] ?? []).map((place) => ({ value: place.id, label: place.name || `#${place.id}` }))}
          optionsQuery={areaQueries[level - 1]}
          disabled={level > 0 && !form[FIELDS[level - 1]]}
          onChange={(id: number) => choose(level, id)}
        />
      ))}
      <CrudField
        label={t('shopProfile.mapTitle')}
        helperText={t('shopProfile.mapHint')}
        error={errors.latitude || errors.longitude}
      >
        <ShopLocationMap
          locale={locale}
          latitude={form.latitude}
          longitude={form.longitude}
          onChange={(latitude, longitude) => {
            setField('latitude', latitude);
            setField('longitude', longitude);
          }}
        />
      </CrudField>
    </CrudFormSection>
  );
}
