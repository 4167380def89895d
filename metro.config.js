import { getDefaultConfig } from 'expo/metro-config.js';
import { writeNamedIcons } from './scripts/named-icons.js';

const config = getDefaultConfig(import.meta.dirname);
config.resolver.assetExts.push('woff2');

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

// A browser fetches the icon font with the first screen: its builds hold only the icons that are named.
async function withNamedIcons() {
  const { font, glyphs } = await writeNamedIcons(import.meta.dirname);
  config.resolver.resolveRequest = (context, name, platform) => {
    if (platform === 'web' && !context.dev) {
      if (name.endsWith('/MaterialIcons.ttf')) return { type: 'assetFiles', filePaths: [font] };
      if (name.endsWith('/MaterialIcons.json')) return { type: 'sourceFile', filePath: glyphs };
    }
    return context.resolveRequest(context, name, platform);
  };
  return config;
}

export default withNamedIcons();
