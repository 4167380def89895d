/** Lets people pull a list down to bring it up to date. */
export { RefreshControl } from 'react-native';
