import { buildLegacyListQuery, type ListQuery, type ListResponse, parseLegacyListResponse } from './listQuery';

const start = '%24datatable=true&%24draw=1&page=1&limit=10';
test.each<[ListQuery, string]>([
  [{}, start],
  [{ datatable: false, limit: 0 }, '%24datatable=false&%24draw=1&page=1&limit=0'],
  [{ orderBy: 'id', orderDirection: 'desc' }, `${start}&orderByDesc=id`],
  [
    { relations: '[a.b,c]', relationsType: 'join', orderBy: 'sales.id', filters: { 'deleted_at:isNull': true, status: '' } },
    `${start}&%24relations=%5Ba.b%2Cc%5D&%24relations-type=join&orderBy=sales.id&deleted_at%3AisNull=1`,
  ],
  [
    { filters: { page: 3, 'a|b:ilike': '%kopi susu%' } },
    '%24datatable=true&%24draw=1&page=3&limit=10&a%7Cb%3Ailike=%25kopi+susu%25',
  ],
])('buildLegacyListQuery builds the query string of %j', (query, text) => {
  expect(String(buildLegacyListQuery(query))).toBe(text);
});

test.each<[ListResponse, number]>([
  [{ data: [1], recordsTotal: 0, recordsFiltered: 37 }, 37],
  [{ data: [1], total: null, metadata: { item_total: '120' } }, 120],
  [{ data: [{}, {}, null, {}] }, 3],
  [{ data: {} as unknown[] }, 0],
])('parseLegacyListResponse reads the total of %j', (response, total) => {
  expect(parseLegacyListResponse(response)).toMatchObject({ total, draw: 0 });
});
