import { registerRootComponent } from 'expo';
import { useEffect, useState } from 'react';
import { loadFonts } from '@/platform/fonts/fonts';
import { asked, enterDemo } from '@/root/demo';
import { Providers } from '@/root/Providers';
import { start } from '@/root/store';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Catalogue } from './Catalogue';

/** Makes a page of nothing but the given families, for an entry of one's own while building them. */
export function showCatalogue(families: Record<string, CatalogueEntry[]>) {
  const all = Object.fromEntries(Object.entries(families).map(([name, entries]) => [name, () => entries]));
  registerRootComponent(() => {
    const [isReady, setReady] = useState(false);
    useEffect(() => {
      Promise.all([start().then(() => enterDemo('fullClient')), loadFonts()]).then(() => setReady(true));
    }, []);
    return <Providers>{isReady && <Catalogue families={all} first={asked.get('catalogue') ?? undefined} />}</Providers>;
  });
}
