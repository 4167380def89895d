/** A draft: the owner supplies the final wording. */
export const termsOfUse = `DRAFT: the owner replaces this text before the app is published.


AGREEMENT TO OUR TERMS OF USE


These terms are an agreement between you and [company name] ("we", "us" or "our") about your use of the app Roving Plates. By registering you accept them. If you do not agree, please do not use the app.


1.\u00a0WHAT THE APP DOES


Vendors share where and until when they sell food, schedule their next spots and show what they cook. Customers find them, follow them, review them and get directions. We are no party to what customers buy from vendors.


2.\u00a0YOUR ACCOUNT


You give correct information when you register, and you keep it up to date.
You keep your password to yourself, and you are responsible for what happens with your account.
You are at least 18 years old.
Vendor accounts can be used once we have approved them. We may decline or close an account that breaks these terms.


3.\u00a0WHAT VENDORS PROMISE


You hold the licences and permits that your business needs where it sells.
The places and times that you publish are those at which you intend to sell.
The photos that you upload are yours, or you may use them.


4.\u00a0REVIEWS


Reviews tell of your own experience. They hold no insults, no threats, no advertising and no private information about others. We may remove a review that breaks this rule.


5.\u00a0WHAT IS NOT ALLOWED


You do not copy the content of the app by automatic means.
You do not disturb the app or the services behind it, and you do not try to get at other people's accounts.
You do not use the app for anything that is against the law.


6.\u00a0YOUR CONTENT


What you publish stays yours. You allow us to store it and to show it in the app for as long as you keep it there.


7.\u00a0OUR RIGHTS


The app, its name and its design belong to us. You may use the app for yourself or for your business, and not otherwise.


8.\u00a0DIRECTIONS AND OTHER SERVICES


The app opens maps and websites of others. Their terms hold there. Please obey the traffic rules, whatever the directions say.


9.\u00a0NO WARRANTY


The app is provided as it is. Vendors may close early or change their spot, and the app may be interrupted or show outdated information. Nothing here limits rights that the law gives you.


10.\u00a0LIABILITY


As far as the law allows, we are not liable for indirect damage that comes from the use of the app, nor for the food that vendors sell.


11.\u00a0ENDING THE AGREEMENT


You can delete your account in the settings at any time. We may close accounts that break these terms.


12.\u00a0CHANGES


We may change these terms. The date at the top of this screen tells when they were last revised. If you go on using the app, you accept the new version.


13.\u00a0LAW


These terms are governed by the law of [state], United States.


14.\u00a0CONTACT


[company name], [postal address]
Telephone: [telephone number]
E-mail: [support e-mail]`;
