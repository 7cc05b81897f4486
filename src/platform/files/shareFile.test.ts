import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { exportCsv, shareHtml } from './shareFile';

const mockFiles = new Map<string, string>();
jest.mock('expo-sharing', () => ({ isAvailableAsync: jest.fn(async () => true), shareAsync: jest.fn() }));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: function File(folder: string, name: string) {
    const uri = `${folder}/${name}`;
    return {
      uri,
      exists: mockFiles.has(uri),
      delete: () => mockFiles.delete(uri),
      create() {
        if (mockFiles.has(uri)) throw new Error('It exists');
      },
      write: (text: string) => mockFiles.set(uri, text),
    };
  },
}));
beforeEach(() => mockFiles.clear());

test.each([
  ['labels.csv', 'a', 'cache/labels.csv'],
  ['Report.CSV', '\ufeffa', 'cache/Report.CSV.csv'],
  ['../b\\c', 'a', 'cache/..-b-c.csv'],
])('the export %p replaces the last export with the same name, and has one byte-order mark', async (name, text, uri) => {
  await exportCsv(name, 'old');
  await exportCsv(name, text);
  expect([...mockFiles]).toEqual([[uri, '\ufeffa']]);
  expect(shareAsync).toHaveBeenLastCalledWith(uri, expect.objectContaining({ mimeType: 'text/csv' }));
});

test('a phone that cannot share files shares the text', async () => {
  jest.mocked(isAvailableAsync).mockResolvedValueOnce(false);
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await exportCsv('stok', 'a,b');
  expect(share).toHaveBeenCalledWith({ message: 'a,b', title: 'stok.csv' });
  expect(mockFiles.size).toBe(0);
});

test('a short document is shared as a file, not as a message of HTML source', async () => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  const html = '<!DOCTYPE html>';
  await shareHtml('labels.html', html);
  expect(mockFiles.get('cache/labels.html')).toBe(html);
  expect(shareAsync).toHaveBeenLastCalledWith('cache/labels.html', expect.objectContaining({ mimeType: 'text/html' }));
  expect(share).not.toHaveBeenCalledWith(expect.objectContaining({ title: 'labels.html' }));
});
