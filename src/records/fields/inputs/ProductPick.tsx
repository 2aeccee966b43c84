import { useState } from 'react';
import { Chip, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { beginsLatin, T } from '@/core/text';
import { Labelled } from './Labelled';

export interface ProductPickProps {
  label?: string;
  /** The names on offer. */
  products: readonly string[];
  chosen: readonly string[];
  onChange: (chosen: string[]) => void;
  /** Takes one product only. */
  single?: boolean;
}

/** So many are shown before somebody asks for all. */
const FIRST = 12;

export function ProductPick({ label = 'محصول', products, chosen, onChange, single }: ProductPickProps) {
  const [search, setSearch] = useState('');
  const [showsAll, setShowsAll] = useState(false);
  const query = search.trim().toLowerCase();
  const many = products.length > FIRST;

  const found = products.filter((name) => name.toLowerCase().includes(query));
  const offered = query || showsAll ? found : products.slice(0, FIRST);
  const shown = [...chosen.filter((name) => !offered.includes(name)), ...offered];

  const press = (name: string) => {
    if (chosen.includes(name)) return onChange(chosen.filter((one) => one !== name));
    onChange(single ? [name] : [...chosen, name]);
  };
  return (
    <Labelled label={label}>
      {many && (
        <Field
          placeholder="جستجوی محصول (مثلاً Vextoral)"
          autoCapitalize="none"
          autoCorrect={false}
          value={search}
          onChangeText={setSearch}
        />
      )}
      <Row wrap>
        {shown.map((name) => (
          <Chip
            key={name}
            ltr={beginsLatin(name)}
            label={name}
            on={chosen.includes(name)}
            onPress={() => press(name)}
          />
        ))}
        {many && !query && !showsAll && (
          <Chip label={`همه محصولات ${fa(products.length)}`} onPress={() => setShowsAll(true)} />
        )}
      </Row>
      {query !== '' && found.length === 0 && (
        <T v="small" muted>
          محصولی با این نام نیست.
        </T>
      )}
    </Labelled>
  );
}
