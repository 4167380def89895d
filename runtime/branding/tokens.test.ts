import { afterEach, describe, expect, it } from 'vitest';
import { inWeight } from '../../platform/font-weight';
import { setPlatformName } from '../../platform/platform-name';
import type { Attributes, Branding } from '../types';
import { parseColor, type Rgba } from '../values/color-space';
import { contrastWithBackground, normalizeColor } from './colors';
import { normalizeFontFamily, translateFontWeight } from './fonts';
import { normalizeAttributes, normalizeStyles } from './styles';

const branding: Branding = {
  primary: '#dd1b4c',
  secondary: '#ffde00',
  text: '#212121',
  background: '#ffffff',
  fonts: {
    body: { family: 'Open Sans', variants: ['regular', '500', '700'] },
    heading: { family: 'Roboto', variants: ['100', '300', 'regular', '500', '700', '900'] },
  },
};

afterEach(() => setPlatformName(undefined));

describe('colours', () => {
  it.each([
    ['primary', 'rgba(255, 92, 119, 1)', 'rgba(164, 0, 37, 1)', '#fff'],
    ['secondary', 'rgba(255, 255, 84, 1)', 'rgba(199, 173, 0, 1)', '#000'],
    ['text', 'rgba(72, 72, 72, 1)', 'rgba(0, 0, 0, 1)', '#fff'],
    ['background', 'rgba(255, 255, 255, 1)', 'rgba(204, 204, 204, 1)', '#000'],
  ] as const)('shades %s and finds the text that reads on it', (name, light, dark, contrast) => {
    for (const [shade, expected] of [
      ['Light', light],
      ['Dark', dark],
    ]) {
      const [color, wanted] = [normalizeColor(`@${name}${shade}`, branding), expected].map(
        (text) => parseColor(text) as Rgba,
      );
      for (const channel of ['r', 'g', 'b', 'a'] as const) {
        expect(Math.abs(color[channel] - wanted[channel])).toBeLessThanOrEqual(1);
      }
    }
    expect(contrastWithBackground(branding[name])).toBe(contrast);
  });

  it.each([
    ['#00A898', '#fff'],
    ['#FFC00E', '#000'],
    ['#999999', '#fff'],
    ['#aaaaaa', '#000'],
  ])('on %s text is %s', (color, text) => {
    expect(contrastWithBackground(color)).toBe(text);
  });

  it('resolves a contrast token whichever key comes first', () => {
    const resolved = { primaryColor: '#dd1b4c', contrastColor: '#fff' };
    const colorFirst = { primaryColor: '@primary', contrastColor: '@contrast:primaryColor' };
    const contrastFirst = { contrastColor: '@contrast:primaryColor', primaryColor: '@primary' };
    expect(normalizeAttributes(colorFirst, branding)).toEqual(resolved);
    expect(normalizeAttributes(contrastFirst, branding)).toEqual(resolved);
  });

  it('survives attributes that name each other, null and lists', () => {
    const attributes: Attributes = { a: '@contrast:b', b: '@contrast:a', c: null, d: ['@primary'] };
    expect(normalizeAttributes(attributes, branding)).toEqual({ c: null, d: ['@primary'] });
  });
});

describe('fonts', () => {
  it.each([
    ['600', ['100', '300', 'regular', '500', '700', '900'], '500'],
    ['600', ['regular', 'italic'], '400'],
    ['500', ['regular', '500', 'italic'], '500'],
    ['450', undefined, '400'],
    ['bold', undefined, '400'],
  ])('weight %s of the variants %j is %s', (weight, variants, expected) => {
    const fonts = { heading: { family: 'Roboto', variants } };
    expect(translateFontWeight(weight, '@heading', { fonts })).toBe(expected);
  });

  it('keeps any weight of a family that is no branding font', () => {
    expect(translateFontWeight('450', 'Lato', branding)).toBe('450');
  });

  it('names the weight in the family on Android, and only there', () => {
    const draw = () =>
      normalizeAttributes(
        { fontFamily: 'system', fontWeight: 500, title: { fontWeight: 700 } },
        branding,
      );
    setPlatformName('ios');
    expect(draw()).toEqual({
      fontFamily: 'Open Sans',
      fontWeight: '500',
      title: { fontWeight: '700' },
    });
    setPlatformName('android');
    expect(draw()).toEqual({ fontFamily: 'OpenSans-500', title: {} });
    expect(normalizeFontFamily('default', branding)).toBe('inherit');
  });

  it('gives a text its weight also after the family was named', () => {
    const weigh = () => ['Poppins', 'Poppins-700'].map((family) => inWeight(family, '500'));
    setPlatformName('ios');
    expect(weigh()[0]).toEqual({ fontFamily: 'Poppins', fontWeight: '500' });
    setPlatformName('android');
    expect(weigh()).toEqual([{ fontFamily: 'Poppins-500' }, { fontFamily: 'Poppins-700' }]);
  });
});

describe('the text style of a library property', () => {
  const prop = {
    name: 'title',
    styles: { fontSize: 14, fontFamily: '@body', fontWeight: '400', textAlignment: 'center' },
  };

  it('takes overrides only for the keys of its template', () => {
    setPlatformName('ios');
    const override = { fontSize: '18px', fontWeight: '600', color: '@primary' };
    expect(normalizeStyles(prop, { styles: { title: override } }, branding)).toEqual({
      fontSize: 18,
      fontFamily: 'Open Sans',
      fontWeight: '600',
      textAlign: 'center',
    });
  });

  it('leaves the weight to the family on Android', () => {
    setPlatformName('android');
    const { fontFamily, fontWeight } = normalizeStyles(prop, {}, branding);
    expect([fontFamily, fontWeight]).toEqual(['OpenSans', null]);
  });
});
