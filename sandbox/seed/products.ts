import type { Product } from '@/feature/purchases/paymentInfo/types';
import type { Business, Seed } from '../business';
import { lot, pick } from './form';

declare module '../business' {
  interface Business {
    /** What the businesses sell. */
    products: (Product & { groupID: number })[];
  }
}

const product = (groupID: number, id: number, name: string, price: number) => ({ groupID, id, name, price });

export const seedProducts: Seed = (business) => {
  business.products = [
    product(10, 801, 'Personal training, 10 sessions', 650),
    product(10, 802, 'Personal training, monthly', 280),
    product(10, 803, 'Online coaching', 120),
    product(10, 804, 'Open gym membership', 45),
    product(10, 805, 'Movement screen', 60),
    product(20, 811, 'Club membership', 79),
  ];
};

/** What a client has bought: most have one product, and some the next one already. */
export const productsOf = ({ products, businessOf }: Business, userID: number) => {
  const onSale = products.filter(({ groupID }) => groupID === businessOf[userID]);
  return {
    currentProductID: lot(userID, 31) < 0.8 ? pick(onSale, userID, 32)?.id : undefined,
    nextProductID: lot(userID, 33) < 0.25 ? pick(onSale, userID, 34)?.id : undefined,
  };
};
