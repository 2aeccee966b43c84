import { Button } from '@/core/controls';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';

interface AskForNewCustomerProps {
  /** As it was searched for. */
  name: string;
  /** Customers of a similar name were found. */
  afterRows: boolean;
  close: () => void;
}

/** A rep asks the managers to define a customer whom nobody knows yet. */
export function AskForNewCustomer({ name, afterRows, close }: AskForNewCustomerProps) {
  const ask = () => {
    close();
    const text = [`نام: ${name}`, 'تخصص یا نوع: ', 'محل کار و آدرس: '].join('\n');
    openPage({ pathname: '/requests', params: { new: 'define', text } });
  };
  return (
    <>
      {afterRows && (
        <T v="small" muted center>
          مشتری در این فهرست نیست؟
        </T>
      )}
      <Button
        icon="account-plus-outline"
        title={`درخواست تعریف «${name}» به‌عنوان مشتری جدید`}
        onPress={ask}
      />
    </>
  );
}
