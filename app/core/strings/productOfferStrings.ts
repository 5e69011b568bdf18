/**
 * Holds the texts for offering a product to a client, with a coupon, a message and a delivery
 * method. When payments or products aren't set up, the text depends on whether the user may do the
 * setup; the title is the same for both users and is kept in a constant.
 */
const notSetUp = "Quillmoor Pay hasn't been set up yet";
const noProducts = 'No products build';

/**
 * hasPermission and noPermission have the same fields, so a caller can pick one and read title and
 * message alike.
 */
export const productOfferStrings = {
  productPlanType: { free: 'Free' },
  couponAlert: {
    title: 'This coupon cannot be applied with the product you selected.',
    couponErrMsg: 'Please choose a different coupon.',
    freeProductMsg: 'Coupons cannot be applied to free products, please select another product',
  },
  select: 'Select',
  product: 'Product',
  applyCoupon: 'Apply discount code',
  message: 'Message',
  send: 'Send',
  msgPlaceholder: 'Say something about this product (optional)',
  sendOffer: 'Send Offer',
  deliveryMethod: 'Delivery method',
  shareProduct: 'Share a product',
  addSessionCredits: 'Add Session Credits',
  errorMsg: 'Something went wrong. Please try again in a few minutes.',
  purchases: 'Purchases',
  paymentNotSetup: {
    hasPermission: { title: notSetUp, message: 'Go to your web app and setup payments.' },
    noPermission: { title: notSetUp, message: 'Contact your business owner to setup payments for you.' },
  },
  noProductSetup: {
    hasPermission: { title: noProducts, message: 'Go to Payments in the web app to build your first product.' },
    noPermission: { title: noProducts, message: 'Contact your business owner to create product for you.' },
  },
};
