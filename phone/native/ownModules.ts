import { readdirSync, readFileSync } from 'node:fs';
import type { PrinterModule } from '@/platform/printing/printerModule';
import type { Device } from './device';

type Call = (...args: never[]) => unknown;

/** The Kotlin types that cross as something else than an object. */
const TYPES: Record<string, string> = { String: 'string', Int: 'number', Double: 'number', Boolean: 'boolean' };

/** The functions that the Kotlin of a module defines, each with the types of what it takes. */
const functionsOf = (kotlin: string) =>
  [...kotlin.matchAll(/Function(?:<.+>)?\("(\w+)"\)[\w\s]*\{(?: ([^{}\n]+) ->)?/g)].map(([, name, taken = '']) => ({
    name,
    types: [...taken.matchAll(/: (\w+)/g)].map(([, type]) => type).filter((type) => type !== 'Promise'),
  }));

/** What our own modules do here, by the name of the module. */
const standIns = (device: Device): Record<string, Record<string, Call>> => ({
  KorvantaPrinter: {
    isEnabled: async () => true,
    requestEnable: async () => {},
    getBondedDevices: async () => [{ name: 'RPP02N', address: '00:11:22:33:44:55' }],
    connect: async () => {},
    disconnect: async () => {},
    async write(bytes) {
      device.paper += atob(bytes);
    },
    async printImage(_file, width, height) {
      device.paper += `<picture ${width}x${height}>`;
    },
  } satisfies PrinterModule,
});

/** Our own native modules: each has the functions that its Kotlin defines, which take what that says. */
export function ownModules(device: Device) {
  const modules: Record<string, Record<string, Call>> = {};
  for (const file of readdirSync('modules', { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('Module.kt'))) {
    const kotlin = readFileSync(`modules/${file}`, 'utf8');
    const [, module] = /\bName\("(\w+)"\)/.exec(kotlin) ?? [];
    if (!module) continue;
    const standIn = standIns(device)[module];
    modules[module] = Object.fromEntries(
      functionsOf(kotlin).map(({ name, types }) => [
        name,
        (...args: unknown[]) => {
          if (args.length !== types.length || types.some((type, i) => TYPES[type] && TYPES[type] !== typeof args[i]))
            device.fault(`${module}.${name} takes (${types.join(', ')}), and got ${JSON.stringify(args)}`);
          return standIn[name](...(args as never[]));
        },
      ]),
    );
  }
  return modules;
}
