import { getDefaultConfig } from 'expo/metro-config.js';

const config = getDefaultConfig(import.meta.dirname);

// Build settings are written into the compiled modules, so what was compiled with other settings
// must not come back from Metro's cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// In a browser, a module runs when it is first used: the first screen comes earlier without the rest.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (entries, options, getDependencies) =>
  options.platform === 'web'
    ? { transform: { inlineRequires: true } }
    : getTransformOptions(entries, options, getDependencies);

export default config;
