/*
 * Fills four location tables from a nested constant, offers each as a shared resource, and links
 * shops to their village. Each row holds the id of its parent, so the tables can be followed from
 * a village up to its province. The shop profiles look up villages by name, so this domain must be
 * registered before them.
 */
import { resource } from '../../resource';
import type { Domain } from '../../shop';
import { one } from '../../store';

/** A few places in Indonesia for addresses: province, city, district, and village with its postal code. */
const PLACES = {
  'DKI Jakarta': {
    'Jakarta Selatan': { Tebet: { 'Tebet Barat': '12810', 'Tebet Timur': '12820' }, Setiabudi: { Karet: '12920' } },
    'Jakarta Barat': { Grogol: { Tomang: '11440' }, Kembangan: { 'Meruya Utara': '11620' } },
  },
  'Jawa Barat': {
    Bandung: { Coblong: { Dago: '40135', Lebakgede: '40132' }, Sukajadi: { Pasteur: '40161' } },
    Bogor: { 'Bogor Tengah': { Pabaton: '16121' } },
  },
  'DI Yogyakarta': { Sleman: { Depok: { Caturtunggal: '55281', Condongcatur: '55283' } } },
  Bali: { Denpasar: { 'Denpasar Selatan': { Sanur: '80228', Sesetan: '80223' } } },
};

export const places: Domain = (shop) => {
  const { store } = shop;
  // Works from the outside in, because each level needs the id of the row above it. Dago is stored
  // with postal code 40135 and the id of Coblong, which in turn points to Bandung and then Jawa
  // Barat.
  for (const [province, cities] of Object.entries(PLACES)) {
    const provinceId = store.add('mst-location-provinces', { name: province }).id;
    for (const [city, districts] of Object.entries(cities)) {
      const cityId = store.add('mst-location-cities', { name: city, location_province_id: provinceId }).id;
      for (const [district, villages] of Object.entries(districts)) {
        const districtId = store.add('mst-location-districts', { name: district, location_city_id: cityId }).id;
        for (const [village, postal_code] of Object.entries(villages as Record<string, string>))
          store.add('mst-location-villages', { name: village, postal_code, location_district_id: districtId });
      }
    }
  }

  // Each relation leads one level up, through the id column filled above. Provinces are the top
  // level and have none.
  const links = {
    'mst-location-provinces': {},
    'mst-location-cities': { location_provinces: one('mst-location-provinces', 'location_province_id') },
    'mst-location-districts': { location_cities: one('mst-location-cities', 'location_city_id') },
    'mst-location-villages': { location_districts: one('mst-location-districts', 'location_district_id') },
  };
  for (const [path, relations] of Object.entries(links)) resource(shop, path, { shared: true, links: relations });
  store.link('shops', { location_villages: one('mst-location-villages', 'location_village_id') });
};
