import { getDocumentAsync } from 'expo-document-picker';
import type { PickDocuments } from './types';

export const pickDocuments: PickDocuments = async (types) => {
  const { assets } = await getDocumentAsync({ type: types, multiple: true, copyToCacheDirectory: true });
  return (assets ?? []).map(({ uri, name, mimeType }) => ({
    uri,
    name,
    mime: mimeType || 'application/octet-stream',
  }));
};
