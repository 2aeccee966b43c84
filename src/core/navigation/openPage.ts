import { type Href, router } from 'expo-router';

/** The one way to open a page of the app. */
export const openPage = (href: Href): void => router.push(href);
