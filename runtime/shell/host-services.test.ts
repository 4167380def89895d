import { describe, expect, it } from 'vitest';
import { createAssetLookup } from './asset-url';
import { createRunnerServices, type HostSettings } from './RunnerWrapper';

const cdn = 'https://cdn.example/assets';
const settings = (more: Partial<HostSettings> = {}): HostSettings => ({
  baseURL: 'https://db.example',
  baseAPIURL: 'https://api.example',
  notificationsURL: 'https://push.example',
  getAssetURL: createAssetLookup({ 'logo.png': 7 }, cdn),
  libraries: { bars: { AppBar: () => null } },
  ...more,
});

describe('assets', () => {
  const { getAssetURL } = createRunnerServices(settings());
  it.each([
    ['a packaged one', 'logo.png', {}, 7],
    ['its remote copy', 'logo.png', { preferRemoteAsset: true }, `${cdn}/logo.png`],
    ['anything but the boolean', 'logo.png', { preferRemoteAsset: 'true' }, 7],
    ['an unknown one, without a query', 'menu.png', { w: 40 }, `${cdn}/menu.png`],
    ['a name of the language itself', 'constructor', {}, `${cdn}/constructor`],
    ['a record by its url', { url: 'logo.png', uri: 'other.png' }, {}, 7],
    ['a record by its uri', { uri: 'other.png' }, {}, `${cdn}/other.png`],
  ])('finds %s', (_, asset, options, found) => {
    expect(getAssetURL(asset, options)).toBe(found);
  });
});

it.each([
  ['bars', 'AppBar', true],
  ['bars', 'Unknown', false],
  ['bars', 'constructor', false],
  ['constructor', 'name', false],
])('library %s, component %s: %s', (library, component, exists) => {
  const { getLibraryComponent } = createRunnerServices(settings());
  expect(getLibraryComponent(library, component) !== null).toBe(exists);
});

it('falls back where a host gives nothing', () => {
  const services = createRunnerServices(
    settings({ imageUploadsBaseURL: '', uploadsBaseURL: 'https://up.example' }),
  );
  expect(services.getImageUploadsBaseURL()).toBe('https://up.example');
  expect(services.getOffsetTop()).toBe(0);
  expect(services.getFlags()).toEqual({});
  expect(services.getDatasources()).toEqual({});
});
