export { default as logo } from './assets/logo.png';
