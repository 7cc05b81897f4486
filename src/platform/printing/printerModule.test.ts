// biome-ignore lint/correctness/useReactNativePlatformComponents: these tests simulate an Android phone
import { PermissionsAndroid, Platform } from 'react-native';
import { ensurePermissions } from './printerModule';

test.each([
  [30, 'denied', 'denied', true],
  [31, 'granted', 'denied', true],
  [31, 'denied', 'granted', false],
])(
  'at Android API level %d, with the permission to connect %s and to scan %s, the printer may be used: %s',
  async (level, connect, scan, allowed) => {
    const { BLUETOOTH_CONNECT, BLUETOOTH_SCAN } = PermissionsAndroid.PERMISSIONS;
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level);
    jest
      .spyOn(PermissionsAndroid, 'requestMultiple')
      .mockResolvedValue({ [BLUETOOTH_CONNECT]: connect, [BLUETOOTH_SCAN]: scan } as never);
    if (allowed) await ensurePermissions();
    else await expect(ensurePermissions()).rejects.toThrow('"Nearby devices"');
  },
);
